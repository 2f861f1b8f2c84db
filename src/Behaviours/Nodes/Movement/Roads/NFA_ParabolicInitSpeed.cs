using System.Numerics;

namespace Keepfall.Game;

/// <summary>Works out the launch velocity that carries a throw from one point to another.</summary>
public sealed class NFA_ParabolicInitSpeed : NFInstantAction
{
    [NFReads<Vector3>(Needed = true)] public string? startPos, targetPos;

    /// <summary>Gravity is positive downwards.</summary>
    [NFReads<float>(Needed = true)] public string? speed, gravity;

    /// <summary>Takes the higher of the two arcs.</summary>
    [NFParam] public bool high;
    [NFWrites<Vector3>(Needed = true)] public string? setKey;

    protected override void Run(object? arg)
    {
        var (from, to) = (Read<Vector3>(startPos).XY(), Read<Vector3>(targetPos).XY());
        Write(setKey, MathTool.ParabolicInitSpeed(from, to, -Read<float>(gravity), Read<float>(speed), high).WithZ());
    }
}
