using System.Numerics;

namespace Keepfall.Game;

/// <summary>Draws a list of numbers that is the same on both clients, even without a packet.</summary>
public sealed class NFA_RandomValue : NFListDecisionAction<float>
{
    /// <summary>The lower and the upper bound.</summary>
    [NFParam] public Vector2 randomRange;

    /// <summary>A vector whose x and y replace the range.</summary>
    [NFReads<Vector3>] public string? randomRangeName;
    [NFFormula(Needed = true)] public string? randomCount;

    /// <summary>The seed. Without it, each run of the node continues a sequence that is seeded with the unit's id.</summary>
    [NFReads<int>] public string? randomKey;

    Random? sequence;

    protected override void DeclareKeys()
    {
        base.DeclareKeys();
        sequence = null;
    }

    protected override List<float> Decide()
    {
        var source = randomKey.IsNullOrEmpty() ? sequence ??= new(unit.id) : new(Read<int>(randomKey));
        return source.Draw(Read(randomRangeName, randomRange.WithZ()).XY(), (int)Evaluate(randomCount));
    }
}
