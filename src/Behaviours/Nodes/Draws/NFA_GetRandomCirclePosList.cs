using System.Numerics;

namespace Keepfall.Game;

/// <summary>Scatters positions evenly over a disc. They differ between the clients.</summary>
public sealed class NFA_GetRandomCirclePosList : NFInstantAction
{
    [NFReads<Vector3>(Needed = true)] public string? startPos;

    /// <summary>The radius.</summary>
    [NFFormula(Needed = true)] public string? randomCircle;
    [NFReads<int>(Needed = true)] public string? count;
    [NFWrites<List<Vector3>>(Needed = true)] public string? results;

    protected override void Run(object? arg)
    {
        var (centre, radius) = (Read<Vector3>(startPos), Evaluate(randomCircle));
        List<Vector3> positions = [];
        for (var left = Read<int>(count); left > 0; left--)
        {
            // The square root keeps the points from crowding at the centre.
            var distance = radius * MathF.Sqrt(RandomRange(0, 1));
            positions.Add(centre + Vector3.UnitX.Rotate(RandomRange(0, 360), Vector3.UnitZ) * distance);
        }
        Write(results, positions);
    }
}
