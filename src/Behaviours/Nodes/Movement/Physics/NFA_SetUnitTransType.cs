namespace Keepfall.Game;

/// <summary>Sets whether this client sends a unit's motion, receives it or moves the unit by itself.</summary>
public sealed class NFA_SetUnitTransType : NFMotionAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? targetUnit;
    [NFParam] public NFTransformType setType;

    protected override NFUnit? Target => UnitAt(targetUnit);

    protected override void Apply(NFTransform motion) => motion.SetType(setType);
}
