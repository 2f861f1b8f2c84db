using System.Numerics;

namespace Keepfall.Game;

/// <summary>Sets the speed that a unit steers toward.</summary>
public sealed class NFA_SetTransTargetSpeed : NFInstantSyncAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? unitName;

    /// <summary>The direction, of any length.</summary>
    [NFReads<Vector3>(Needed = true)] public string? scalar;
    [NFFormula(Needed = true)] public string? speedValue;

    /// <summary>Leaves that component of the target speed unchanged.</summary>
    [NFParam] public bool ignoreX, ignoreY;

    protected override void DeclareKeys()
    {
        SetBBKeys<NFUnitInfo>(unitName);
        SetBBKeys<Vector3>(scalar);
        SetBBKeys<float>(speedValue);
    }

    protected override void Run()
    {
        if (UnitAt(unitName)?.trans is not { } motion) return;
        var wanted = Read<Vector3>(scalar).Unit() * Evaluate(speedValue);
        motion.SetTargetSpeed(ignoreX ? motion.targetSpeed.X : wanted.X, ignoreY ? motion.targetSpeed.Y : wanted.Y);
    }
}
