using System.Numerics;

namespace Keepfall.Game;

/// <summary>Turns a vector counter-clockwise in the fight's plane and gives its direction.</summary>
public sealed class NFA_GetPosVertical : NFInstantAction
{
    [NFReads<Vector3>(Needed = true)] public string? startVertor;

    /// <summary>In degrees.</summary>
    [NFReads<float>(Needed = true)] public string? angle;
    [NFWrites<Vector3>(Needed = true)] public string? verticalPos;

    protected override void Run(object? arg) => Write(verticalPos, Read<Vector3>(startVertor).Rotate(Read<float>(angle), Vector3.UnitZ).Unit());
}
