/*
 * Builds the answer in layers: room and outcome first, then points if the duel was scored, then
 * box and coins. A layer that doesn't apply leaves its keys out. The day's counters come from the
 * player's state at the time of the call, so they include this duel only if its pay was booked
 * before.
 */
namespace Keepfall.LocalServer;

/// <summary>The table that ends a duel for one client.</summary>
static class DuelResult
{
    const int PointsKey = 1;

    /// <param name="pay">Null for a duel that gave nothing.</param>
    public static Hashtable Of(Player player, int roomId, Outcome outcome, DuelPay? pay)
    {
        var result = new Hashtable { [NFFight.RoomIdKey] = roomId, ["isWin"] = outcome };
        if (pay is null) return result;
        if (pay.Points is { } points)
        {
            result["prize"] = new Hashtable { [player.Id] = new Hashtable { [PointsKey] = points.Total } };
            result["add_score_tb"] = new
            {
                fight_score = points.Fight,
                duanwei_score = points.Tier,
                continuewin_score = points.Streak,
                qiangdi_score = points.Strong,
            };
            result["user_get_dayprize_num"] = player.Get<DuelHistory>().DoubledWins;
        }
        var earned = new { add_coin = pay.SkillCoins, all_add_coin = player.Get<GoldTouch>().PaidToday };
        var prizes = new Hashtable { ["boxid"] = pay.Box, ["coin"] = pay.Coins, ["skill_coin"] = earned };
        // The remaining CoinDuels go out only together with buff coins; without them the whole key
        // is absent, not zero.
        if (pay.BuffCoins > 0) prizes["buff_coin"] = new { add_coin = pay.BuffCoins, less_times = player.Get<Buffs>().CoinDuels };
        result["fight_add_prize_tb"] = prizes;
        return result;
    }
}
