using System.Numerics;

namespace Keepfall.Game;

/// <summary>Hides pictures while they are below the road's surface, where a shot would seem to fly on through the earth.</summary>
public sealed class StaysAboveRoad : Component
{
    /// <summary>World units that a picture may sink in before it is hidden.</summary>
    const float Depth = .2f;

    /// <summary>Shows where it enters the earth.</summary>
    public string effect = "";

    bool isBelow;

    protected override void OnLateFrame()
    {
        var wasBelow = isBelow;
        isBelow = RoadLook.Surface is { } road && Transform.Position.Y < road - Depth;
        if (isBelow == wasBelow) return;
        foreach (var visual in Object.FindAllBelow<Visual>()) visual.Enabled = !isBelow;
        if (isBelow && effect.Length > 0) EffectManager.current?.CreateEffect(effect, Transform.Position, Quaternion.Identity);
    }
}
