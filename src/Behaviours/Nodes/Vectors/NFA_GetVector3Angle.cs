using System.Numerics;

namespace Keepfall.Game;

/// <summary>The angle between two vectors, in degrees.</summary>
public sealed class NFA_GetVector3Angle : NFInstantAction
{
    [NFReads<Vector3>(Needed = true)] public string? startVector, endVector;

    /// <summary>Gets the counter-clockwise angle plus a full turn: 180 to 540.</summary>
    [NFWrites<float>] public string? angleResult;

    /// <summary>Gets the unsigned angle: 0 to 180.</summary>
    [NFWrites<float>] public string? angleResult2;

    /// <summary>Measures in space, without a sign, instead of in the fight's plane.</summary>
    [NFParam] public bool useVector3;

    protected override void Run(object? arg)
    {
        var (start, end) = (Read<Vector3>(startVector), Read<Vector3>(endVector));
        var unsigned = useVector3 ? VectorTool.UnsignedAngle(start, end) : VectorTool.UnsignedAngle(start.SetZ(0), end.SetZ(0));
        Write(angleResult, 360 + (useVector3 ? unsigned : VectorTool.GetAngle(end, start)));
        Write(angleResult2, unsigned);
    }
}
