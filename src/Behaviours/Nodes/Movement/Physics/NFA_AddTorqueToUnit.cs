using System.Numerics;

namespace Keepfall.Game;

/// <summary>Turns a unit's speed.</summary>
public sealed class NFA_AddTorqueToUnit : NFMotionAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? targetUnit;

    /// <summary>Definitions may set it; nothing reads it.</summary>
    [NFReads<Vector3>] public string? scoler;
    [NFFormula(Needed = true)] public string? addTorque;

    protected override NFUnit? Target => UnitAt(targetUnit);

    protected override void Apply(NFTransform motion) => motion.AddTorque(Evaluate(addTorque));
}
