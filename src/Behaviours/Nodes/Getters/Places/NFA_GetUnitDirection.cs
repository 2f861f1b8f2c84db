/*
 * Writes one signed axis of a unit as a vector. The x axis comes from the unit's record, while y
 * and z come from the transform of the live unit, which is why they are lost with it.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Reads an axis of a unit. Once the unit is gone, only the x axis is available.</summary>
public sealed class NFA_GetUnitDirection : NFInstantAction
{
    public enum Direction { X正, X负, Y正, Y负, Z正, Z负 }

    [NFReads<NFUnitInfo>(Needed = true)] public string? unitName;
    [NFParam] public Direction dire;
    [NFWrites<Vector3>(Needed = true)] public string? endPos;

    protected override void Run(object? arg)
    {
        var record = Read<NFUnitInfo>(unitName);
        var place = record?.unit.Live()?.Transform;
        // Negating a null axis gives null again, so a missing source ends at the check below and
        // endPos keeps its value.
        var axis = dire switch
        {
            Direction.X正 => record?.right,
            Direction.X负 => -record?.right,
            Direction.Y正 => place?.Up,
            Direction.Y负 => -place?.Up,
            Direction.Z正 => place?.Forward,
            Direction.Z负 => -place?.Forward,
            _ => null,
        };
        if (axis is not null) Write(endPos, axis.Value);
    }
}
