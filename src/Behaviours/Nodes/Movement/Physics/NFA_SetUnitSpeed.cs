/*
 * Reads a vector and overwrites the unit's speed with its X and Y; Z is dropped, and a missing
 * unit or motion component is passed over.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Sets a unit's present speed.</summary>
public sealed class NFA_SetUnitSpeed : NFInstantSyncAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? unitName;
    [NFReads<Vector3>(Needed = true)] public string? speed;

    protected override void DeclareKeys()
    {
        SetBBKeys<NFUnitInfo>(unitName);
        SetBBKeys<Vector3>(speed);
    }

    protected override void Run()
    {
        var velocity = Read<Vector3>(speed);
        UnitAt(unitName)?.trans?.SetSpeed(velocity.X, velocity.Y);
    }
}
