using System.Numerics;

namespace Keepfall.Game;

/// <summary>Measures the distance between two positions in the plane.</summary>
public sealed class NFA_VectorDistance : NFInstantAction
{
    /// <summary>Each is a <c>Vector2</c> or a <c>Vector3</c>.</summary>
    [NFReads<object>(Needed = true)] public string startPos = "", endPos = "";
    [NFWrites<float>(Needed = true)] public string? distance;

    protected override void Run(object? arg) => Write(distance, Vector2.Distance(PointAt(startPos), PointAt(endPos)));

    // Mostly a collecter's vector, which is read without boxing it.
    Vector2 PointAt(string key) => tree.GetCollecter(key) is NFCollecter<Vector3> known ? known.GetVal().XY() : tree.GetObjP(key) switch
    {
        Vector3 point => point.XY(),
        Vector2 point => point,
        var other => throw new InvalidCastException($"{key} is no position but {other ?? "nothing"}"),
    };
}
