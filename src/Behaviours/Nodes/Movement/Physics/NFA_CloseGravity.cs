using System.Numerics;

namespace Keepfall.Game;

/// <summary>Switches gravity off for a hero, a servant or a projectile of flight type 1, 3 or 6.</summary>
public sealed class NFA_CloseGravity : NFMotionAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? opUnit;

    /// <summary>When set, also brakes the unit for one step, whatever a projectile's flight type.</summary>
    [NFParam] public Vector2 resistance;

    protected override NFUnit? Target => UnitAt(opUnit) is { } target and (NFRole or NFServant or NFArrow) ? target : null;

    protected override void Apply(NFTransform motion)
    {
        if (motion.unit is not NFArrow || motion.unit.GetDefP("flytype", 0) is 1 or 3 or 6) motion.SetUseGravity(false);
        if (resistance != default) motion.AddResistance(resistance.X, resistance.Y);
    }
}
