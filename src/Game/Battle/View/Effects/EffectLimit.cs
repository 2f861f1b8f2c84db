using System.Numerics;

namespace Keepfall.Game;

/// <summary>Limits how many effects of one name are shown near each other. Those over the limit play invisibly.</summary>
public sealed class EffectLimit : Component
{
    List<EffectLimit>? group;

    /// <summary>Another effect is near when its x or its y differs by less than this, in world units.</summary>
    public float checkDistance = .1f;

    public int maxCount = 1;

    public bool show { get; private set; } = true;

    public void Show() => SetShown(true);

    public void Hidden() => SetShown(false);

    /// <summary>Adds this effect to the live ones of its name; it is visible only if few enough of them are near the position.</summary>
    internal void Join(List<EffectLimit> same, Vector3 position)
    {
        same.RemoveAll(static other => other.Destroyed);
        var near = 0;
        foreach (var other in same)
        {
            var apart = Vector3.Abs(other.Transform.Position - position);
            if (other.show && (apart.X < checkDistance || apart.Y < checkDistance)) near++;
        }
        SetShown(near < maxCount);
        group = same;
        same.Add(this);
    }

    internal void Leave() => group?.Remove(this);

    void SetShown(bool value)
    {
        if (show == value) return;
        show = value;
        // Hide by layer: deactivated particles would stop, and end the effect early.
        Object.SetLayer(value ? Layers.Default : Layers.Hidden);
    }
}
