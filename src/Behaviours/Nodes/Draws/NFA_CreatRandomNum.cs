using System.Numerics;

namespace Keepfall.Game;

/// <summary>Draws a list of numbers from a fixed seed, or from a new one each time.</summary>
public sealed class NFA_CreatRandomNum : NFListDecisionAction<float>
{
    /// <summary>The lower and the upper bound.</summary>
    [NFParam] public Vector2 randomRange;

    /// <summary>A vector whose x and y replace the range.</summary>
    [NFReads<Vector3>] public string? randomRangeName;
    [NFFormula(Needed = true)] public string? randomCount;

    /// <summary>The seed; 0 for a new one.</summary>
    [NFParam] public int randomKey;

    protected override List<float> Decide() => Seeded(randomKey).Draw(Read(randomRangeName, randomRange.WithZ()).XY(), (int)Evaluate(randomCount));
}
