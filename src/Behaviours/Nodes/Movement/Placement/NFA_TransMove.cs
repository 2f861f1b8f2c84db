/*
 * Adds the offset to the position in the unit's record and stores the sum as setPosition, without
 * touching the transform here.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shifts a unit by an offset.</summary>
public sealed class NFA_TransMove : NFInstantAction
{
    [NFReads<Vector3>(Needed = true)] public string? moveDelta;
    [NFReads<NFUnitInfo>(Needed = true)] public string? moveNFUnit;

    protected override void Run(object? arg)
    {
        if (Read<NFUnitInfo>(moveNFUnit) is { } record) record.setPosition = record.position + Read<Vector3>(moveDelta);
    }
}
