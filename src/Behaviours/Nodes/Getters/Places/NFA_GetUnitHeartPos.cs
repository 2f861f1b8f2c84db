using System.Numerics;

namespace Keepfall.Game;

/// <summary>Reads the centre of a unit's body. Without a record it writes nothing.</summary>
public sealed class NFA_GetUnitHeartPos : NFInstantAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? unitName;
    [NFWrites<Vector3>(Needed = true)] public string? unitHeartPos;

    protected override void Run(object? arg)
    {
        if (Read<NFUnitInfo>(unitName) is { } record) Write(unitHeartPos, record.heartPosition);
    }
}
