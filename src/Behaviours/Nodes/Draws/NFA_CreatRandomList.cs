using System.Numerics;

namespace Keepfall.Game;

/// <summary>Draws a list of random numbers. The first seed that is set counts: a shared one, one under a key, or a fixed one.</summary>
public sealed class NFA_CreatRandomList : NFListDecisionAction<float>
{
    /// <summary>The lower and the upper bound.</summary>
    [NFParam] public Vector2 randomRange;

    /// <summary>Replace the range when both are given.</summary>
    [NFFormula] public string? randomRangeX, randomRangeY;
    [NFFormula(Needed = true)] public string? randomCount;

    [NFReads<RandomSeed>] public string? randomSeedStr;
    [NFReads<int>] public string? randomkeyStr;

    /// <summary>0 for a new seed each time.</summary>
    [NFParam] public int randomKey;

    protected override List<float> Decide()
    {
        var source = SharedAt(randomSeedStr) ?? (randomkeyStr.IsNullOrEmpty() ? Seeded(randomKey) : new(Read<int>(randomkeyStr)));
        var range = randomRangeX.IsNullOrEmpty() || randomRangeY.IsNullOrEmpty() ? randomRange : new(Evaluate(randomRangeX), Evaluate(randomRangeY));
        return source.Draw(range, (int)Evaluate(randomCount));
    }
}
