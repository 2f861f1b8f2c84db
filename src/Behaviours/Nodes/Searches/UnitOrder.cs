using System.Numerics;

namespace Keepfall.Game;

/// <summary>The comparisons and the sort that the search nodes share. A comparison is positive when its first unit goes before the second.</summary>
static class UnitOrder
{
    /// <summary>By the exact class: subclasses and monsters are of no kind.</summary>
    public static TypeOrderType KindOf(NFUnitInfo record) => record.type?.Name switch
    {
        nameof(NFServant) => TypeOrderType.召唤物,
        nameof(NFStage) => TypeOrderType.城堡组件,
        nameof(NFRole) => TypeOrderType.英雄,
        nameof(NFArrow) => TypeOrderType.箭矢,
        nameof(NFRangeItem) => TypeOrderType.范围物体,
        nameof(NFBuff) => TypeOrderType.Buff,
        _ => TypeOrderType.无,
    };

    public static float HeartDistance(NFUnitInfo a, NFUnitInfo b) => Vector2.Distance(a.heartPosition.XY(), b.heartPosition.XY());

    /// <summary>The unit with more of the tags goes first; the earlier a tag is listed, the more it weighs.</summary>
    public static int ByTags(NFUnitInfo a, NFUnitInfo b, List<string> tags) => Score(a, tags).CompareTo(Score(b, tags));

    /// <summary>The first comparison, and the second where that one is a tie.</summary>
    public static int Then(int first, int second) => first != 0 ? first : second;

    /// <summary>A stable insertion sort. A duplicate record that would be appended is dropped.</summary>
    public static List<NFUnitInfo> Sorted(List<NFUnitInfo> records, Comparison<NFUnitInfo> compare)
    {
        var sorted = new List<NFUnitInfo>(records.Count);
        foreach (var record in records)
        {
            var at = 0;
            while (at < sorted.Count && compare(record, sorted[at]) <= 0) at++;
            if (at < sorted.Count || !sorted.Contains(record)) sorted.Insert(at, record);
        }
        return sorted;
    }

    static int Score(NFUnitInfo record, List<string> tags)
    {
        var score = 0;
        for (var i = 0; i < tags.Count; i++)
            if (record.tags?.HasTag(tags[i]) == true) score += tags.Count - i;
        return score;
    }
}
