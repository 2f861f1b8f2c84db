using System.Numerics;

namespace Keepfall.Game;

/// <summary>Draws positions in a rectangle around a point.</summary>
public sealed class NFA_CreatRandomPosList : NFDecisionAction<List<Vector3>>
{
    /// <summary>Defaults to the world origin.</summary>
    [NFReads<Vector3>] public string? startPos;

    /// <summary>The seed; unset or 0 picks a new one.</summary>
    [NFReads<int>] public string? randomkey;

    /// <summary>A shared seed to draw from instead.</summary>
    [NFReads<RandomSeed>] public string? randomKey_Seed;
    [NFFormula(Needed = true)] public string? randomCount;

    /// <summary>The bounds of the offsets.</summary>
    [NFParam] public Vector2 randomX, randomY;

    /// <summary>Extra offsets, added to the positions in rotation.</summary>
    [NFReads<List<Vector3>>] public string? alternantList;

    /// <summary>Minimum distance from the previous position. Ignored unless it is below a third of the rectangle's longer side.</summary>
    [NFFormula] public string? minPosDis;
    [NFWrites<List<Vector3>>(Needed = true)] public string? endposList;

    protected override string? ResultKey => endposList;

    protected override List<Vector3> Decide()
    {
        var count = (int)Evaluate(randomCount);
        var start = Read<Vector3>(startPos);
        var turns = Read<List<Vector3>>(alternantList);
        var source = SharedAt(randomKey_Seed) ?? Seeded(Read<int>(randomkey));
        var spacing = Evaluate(minPosDis);
        var keepsApart = spacing < MathF.Max(MathF.Abs(randomX.X - randomX.Y), MathF.Abs(randomY.X - randomY.Y)) / 3;
        List<Vector3> positions = [];
        while (positions.Count < count)
        {
            var position = start + new Vector3(source.Draw(randomX), source.Draw(randomY), 0);
            if (turns is [_, ..]) position += turns[positions.Count % turns.Count];
            if (!keepsApart || positions is not [.., var last] || Vector3.Distance(last, position) >= spacing) positions.Add(position);
        }
        return positions;
    }
}
