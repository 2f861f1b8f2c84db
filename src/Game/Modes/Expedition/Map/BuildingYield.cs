using System.Collections;

namespace Keepfall.Game;

/// <summary>What a building makes in one period, and what its castles on the expedition's map send there. It holds twelve hours of both.</summary>
/// <param name="Minutes">The length of a period.</param>
/// <param name="Limit">How much of its own the building holds.</param>
/// <param name="Sent">What the castles send in an hour, in hundredths.</param>
public readonly record struct BuildingYield(int Count, int Minutes, int Limit, int Sent)
{
    const int MinutesHeld = 12 * 60;

    public int Most => Limit + SentIn(MinutesHeld);

    /// <param name="row">The building at its level.</param>
    /// <param name="castles">What the castles make in an hour.</param>
    public static BuildingYield Of(Hashtable? row, int castles)
    {
        var (count, minutes) = MWTargetSystemContrller.Production(row);
        // In whole percent: client and server must round alike.
        var percent = 100 + (int)MathF.Round(row.GetVal("add_rate", 0f) * 100);
        return new(count, minutes, row.GetVal("limit_num", 0), count == 0 ? 0 : castles * percent);
    }

    /// <summary>What is ready so many seconds after it was emptied.</summary>
    public int After(long seconds)
    {
        var periods = Math.Max(0, seconds / (Minutes * 60));
        return (int)Math.Min(periods * Count, Limit) + SentIn((int)Math.Min(periods * Minutes, MinutesHeld));
    }

    int SentIn(int minutes) => Sent * minutes / (60 * 100);
}
