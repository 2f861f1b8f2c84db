/*
 * Copies the top position held in a unit's record, in world space or, by default, in local space,
 * without consulting the unit itself.
 */
using System.Numerics;

namespace Keepfall.Game;

public sealed class NFA_GetUnitTopPos : NFInstantAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string unitName = "";
    [NFWrites<Vector3>(Needed = true)] public string? unitPos;
    [NFParam] public bool worldSpace;

    protected override void Run(object? arg)
    {
        var record = Require<NFUnitInfo>(unitName);
        Write(unitPos, worldSpace ? record.topPosition : record.localTopPosition);
    }
}
