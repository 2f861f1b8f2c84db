using System.Numerics;

namespace Keepfall.Game;

/// <summary>Keeps many effects of one kind from being shown in one place. Those too many play unseen.</summary>
public sealed class EffectLimit : Component
{
    /// <summary>Those that are nearer than this, to the side or in height, count.</summary>
    public float checkDistance = .1f;

    public int maxCount = 1;

    [RunTime] public bool show = true;

    public bool IsNear(Vector3 place) =>
        MathF.Abs(Transform.Position.X - place.X) < checkDistance || MathF.Abs(Transform.Position.Y - place.Y) < checkDistance;

    public void SetShown(bool value)
    {
        if (show == value) return;
        show = value;
        foreach (var visual in Object.FindAllBelow<Visual>(inactiveToo: true)) visual.Enabled = value;
    }
}
