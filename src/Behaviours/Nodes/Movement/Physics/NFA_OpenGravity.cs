namespace Keepfall.Game;

/// <summary>Switches gravity on for a hero, a servant or a projectile of flight type 1 or 2.</summary>
public sealed class NFA_OpenGravity : NFMotionAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? opUnit;

    protected override NFUnit? Target => UnitAt(opUnit);

    protected override void Apply(NFTransform motion)
    {
        if (motion.unit is NFRole or NFServant || motion.unit is NFArrow arrow && arrow.GetDefP("flytype", 0) is 1 or 2) motion.SetUseGravity(true);
    }
}
