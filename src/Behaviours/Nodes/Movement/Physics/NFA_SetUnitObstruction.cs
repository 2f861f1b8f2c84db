/*
 * Reads a resistance for each axis and adds the pair to the unit's motion; the base class skips
 * units without motion.
 */
namespace Keepfall.Game;

/// <summary>Brakes a unit in its next step.</summary>
public sealed class NFA_SetUnitObstruction : NFMotionAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? opUnit;
    [NFReads<float>] public string? x_value, y_value;

    protected override NFUnit? Target => UnitAt(opUnit);

    protected override void Apply(NFTransform motion) => motion.AddResistance(Read<float>(x_value), Read<float>(y_value));
}
