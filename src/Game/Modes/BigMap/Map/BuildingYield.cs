using System.Collections;

namespace Keepfall.Game;

/// <summary>What a building makes in one period, with the share of its castles on the expedition's map, and how much of it the building holds.</summary>
public readonly record struct BuildingYield(int Count, int Minutes, int Most)
{
    const int MinutesHeld = 12 * 60;

    /// <param name="row">The building at its level.</param>
    /// <param name="castles">What the castles make in an hour.</param>
    public static BuildingYield Of(Hashtable? row, int castles)
    {
        var (own, minutes) = MWTargetSystemContrller.Production(row);
        // In whole percent: client and server must round alike.
        var percent = 100 + (int)MathF.Round(row.GetVal("add_rate", 0f) * 100);
        var share = own == 0 ? 0 : castles * minutes * percent / (60 * 100);
        return new(own + share, minutes, row.GetVal("limit_num", 0) + share * (MinutesHeld / minutes));
    }

    /// <summary>What is ready so many seconds after it was emptied.</summary>
    public int After(long seconds) => (int)Math.Clamp(seconds / (Minutes * 60) * Count, 0, Most);
}
