/*
 * Reads a number from the tree and passes it as gravity to the unit's motion component, if there
 * is one.
 */
namespace Keepfall.Game;

/// <summary>Sets how strongly gravity pulls a unit.</summary>
public sealed class NFA_SetGravity : NFMotionAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? nfUnit;
    [NFReads<float>(Needed = true)] public string? value;

    protected override NFUnit? Target => UnitAt(nfUnit);

    protected override void Apply(NFTransform motion) => motion.SetGravity(Read<float>(value));
}
