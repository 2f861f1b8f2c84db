/*
 * Copies one of two positions held in the unit's record, without consulting the unit itself;
 * worldSpace picks the world one, and its default the local one.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Reads where a unit is, or was last.</summary>
public sealed class NFA_GetUnitPos : NFInstantAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string unitName = "";
    [NFWrites<Vector3>(Needed = true)] public string? unitPos;
    [NFParam] public bool worldSpace;

    protected override void Run(object? arg)
    {
        var record = Require<NFUnitInfo>(unitName);
        Write(unitPos, worldSpace ? record.position : record.localPosition);
    }
}
