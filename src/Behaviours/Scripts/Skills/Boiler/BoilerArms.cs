namespace Keepfall.Game;

/// <summary>Turns the gilded boiler's guns as the parameter "ArmType" of the animator on its object says.</summary>
public sealed class BoilerArms : Component
{
    public Transform[] guns = [];

    /// <summary>Degrees above level at 0 and at 1.</summary>
    public float from = 90, to = -70;

    protected override void OnFrame()
    {
        foreach (var gun in guns) gun.LocalAngles = new(0, 0, float.Lerp(from, to, Get<StateAnimator>()!.Get("ArmType")));
    }
}
