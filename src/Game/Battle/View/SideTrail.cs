namespace Keepfall.Game;

/// <summary>Colours the trail of a shot by its side.</summary>
public sealed class SideTrail : Component
{
    static readonly Gradient blue = Gradient.Parse("0:#8fd4ffee 0.4:#3d9dffb0 1:#2f7de100");
    static readonly Gradient red = Gradient.Parse("0:#ffb49aee 0.4:#ff5a44b0 1:#e5453b00");

    NFUnit? unit;
    Trail trail = null!;

    protected override void OnWake()
    {
        unit = Object.FindAbove<NFUnit>();
        trail = Get<Trail>()!;
    }

    // A shot can change sides on its way.
    protected override void OnLateFrame() => trail.ColorAlong = SideLook.IsOnRight(unit, Transform) ? red : blue;
}
