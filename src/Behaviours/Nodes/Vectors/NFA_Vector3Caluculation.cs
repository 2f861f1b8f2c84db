/*
 * Computes one vector from two inputs by the chosen operation and writes it to the tree. Run reads
 * both inputs first, then a single switch picks the formula. Normalizing uses only the first
 * vector, and an undefined operation returns that vector unchanged.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Combines two vectors.</summary>
public sealed class NFA_Vector3Caluculation : NFInstantAction
{
    /// <summary>For a turn the second vector holds the angles in degrees.</summary>
    public enum CaluculationType { 加, 减, 旋转, 叉乘, normalized, 中心点 }

    [NFReads<Vector3>(Needed = true)] public string? vec1;
    [NFParam] public CaluculationType caluculationType;
    [NFReads<Vector3>] public string? vec2;
    [NFWrites<Vector3>(Needed = true)] public string? result;

    protected override void Run(object? arg)
    {
        var (a, b) = (Read<Vector3>(vec1), Read<Vector3>(vec2));
        // The midpoint of (0, 0, 0) and (4, 2, 0) is (2, 1, 0).
        Write(result, caluculationType switch
        {
            CaluculationType.加 => a + b,
            CaluculationType.减 => a - b,
            CaluculationType.旋转 => Vector3.Transform(a, Angles.FromEuler(b)),
            CaluculationType.叉乘 => Vector3.Cross(a, b),
            CaluculationType.normalized => a.Unit(),
            CaluculationType.中心点 => (a + b) / 2,
            _ => a,
        });
    }
}
