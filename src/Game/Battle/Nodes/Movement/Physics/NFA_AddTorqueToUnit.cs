/*
 * Evaluates a formula on each run and adds the result as torque to the motion of the unit under
 * targetUnit.
 */
namespace Keepfall.Game;

/// <summary>Turns a unit's speed.</summary>
public sealed class NFA_AddTorqueToUnit : NFMotionAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? targetUnit;
    [NFFormula(Needed = true)] public string? addTorque;

    protected override NFUnit? Target => UnitAt(targetUnit);

    protected override void Apply(NFTransform motion) => motion.AddTorque(Evaluate(addTorque));
}
