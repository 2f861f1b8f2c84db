using System.Numerics;

namespace Keepfall.Game;

/// <summary>The direction from one position to another; zero when they are the same.</summary>
public sealed class NFA_GetScalar : NFInstantAction
{
    [NFReads<Vector3>(Needed = true)] public string? fromVec, toVec;
    [NFWrites<Vector3>(Needed = true)] public string? scalar;

    protected override void Run(object? arg) => Write(scalar, (Read<Vector3>(toVec) - Read<Vector3>(fromVec)).Unit());
}
