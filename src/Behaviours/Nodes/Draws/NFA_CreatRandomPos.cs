using System.Numerics;

namespace Keepfall.Game;

/// <summary>Draws a position in a rectangle around a point.</summary>
public sealed class NFA_CreatRandomPos : NFDecisionAction<Vector3>
{
    [NFReads<Vector3>(Needed = true)] public string? startPos;

    /// <summary>The seed; unset or 0 picks a new one.</summary>
    [NFReads<int>] public string? randomkey;

    /// <summary>The bounds of the offsets. Their fractions are cut off.</summary>
    [NFParam] public Vector2 randomX, randomY;
    [NFWrites<Vector3>(Needed = true)] public string? endpos;

    protected override string? ResultKey => endpos;

    protected override Vector3 Decide()
    {
        var source = Seeded(Read<int>(randomkey));
        return Read<Vector3>(startPos) + new Vector3(source.Draw(Vector2.Truncate(randomX)), source.Draw(Vector2.Truncate(randomY)), 0);
    }
}
