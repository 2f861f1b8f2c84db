namespace Keepfall.Game;

/// <summary>What an arena has brought its master so far.</summary>
public static class ArenaReward
{
    /// <summary>The most that a red packet brings each person in the room.</summary>
    public const int LargestShare = 500;

    /// <param name="fromFights">What his fights have brought.</param>
    /// <param name="since">When he began to hold the arena, which brings coins each minute.</param>
    public static int Of(int fromFights, DateTime? since)
    {
        var (interval, coins) = ZMethodTool.Split(GamePara.leitai_timecoin, ',', 0) is [var seconds, var each] ? (seconds, each) : (60, 1);
        return fromFights + (since is { } start && interval > 0 ? (int)(GamePara.GetServerTime() - start).TotalSeconds / interval * coins : 0);
    }
}
