namespace Keepfall.LocalServer;

/// <summary>The prizes of the cup road, each paid once in a lifetime, and the tier's prize of the day.</summary>
[SavedAs("rank-prizes")]
public sealed class RankPrizes : PlayerRecord
{
    /// <summary>The "level" of each road prize that was taken.</summary>
    public SortedSet<int> Taken { get; } = [];

    /// <summary>The last day that was paid. It never moves back, so a clock that does pays nothing twice.</summary>
    public DateOnly PaidDay { get; private set; }

    public bool DayPrizeWaits => Player.Today > PaidDay;

    /// <param name="choice">A hero where the prize is any hero, an item of a choice card; 0 leaves it to chance.</param>
    public Prizes TakeFromRoad(int level, int choice)
    {
        var row = Tables.Get("duanweiboxprize").Find("level", level);
        Refuse.Unless(row?.Has("reward") == true, "没有这份奖励");
        Refuse.If(Player.Get<Standing>().BestPoints < row!.Int("weiwang"), "未到达该段位");
        Refuse.Unless(Taken.Add(level), "已领取该奖励");
        return Player.Inventory.Grant(ChoiceCards.Choose(Player.Get<Heroes>().WithChoice(row.Prizes("reward"), choice), choice));
    }

    public Prizes TakeDayPrize()
    {
        var standing = Player.Get<Standing>();
        Refuse.If(standing.BestPoints < Tables.Get("system_unlock")[(int)SystemType.段位每日奖励].Int("count"), "未到达该段位");
        Refuse.Unless(DayPrizeWaits, "今天的奖励已经领过了");
        PaidDay = Player.Today;
        return Player.Inventory.Grant(Tables.Get("duanwei_day_prize").Last(row => row.Ints("score_area", '~')[0] <= standing.Points).Prizes("rewords"));
    }
}
