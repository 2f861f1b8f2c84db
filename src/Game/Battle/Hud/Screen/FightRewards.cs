/*
 * Turns the loosely typed table that ends a fight into typed rewards. Read takes the outcome and
 * the prestige directly, parses the daily limits from texts of two numbers with Pair, and leaves
 * the prize table to AddPrizes, which fills Prizes and adds the limits that belong to coin
 * bonuses. A limit that cannot be parsed gets no entry in Infos.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>What a fight's end table gives the player. Missing entries give nothing.</summary>
public sealed class FightRewards
{
    /// <summary>The skill that earns coins in a fight.</summary>
    const int GoldTouch = 10070;

    /// <summary>0 lost, 1 won, 2 a draw.</summary>
    public int IsWin { get; private init; }

    /// <summary>The change of prestige.</summary>
    public int WeiWangAdd { get; private init; }

    /// <summary>The parts that add up to the change of prestige.</summary>
    public Hashtable? AddScore { get; private init; }

    /// <summary>Null for a fight that pays nobody, such as a replay; empty where there could have been some.</summary>
    public List<Prize>? Prizes { get; private set; }

    public List<(FightResultInfoType Type, int Used, int Limit)> Infos { get; } = [];

    public static FightRewards Read(Hashtable data, ZUserData player)
    {
        // The prestige change lies two tables deep: under the player's id in "prize", then under
        // the number 1. Without "isWin" the fight counts as lost.
        var rewards = new FightRewards
        {
            IsWin = data.GetVal("isWin", 0),
            WeiWangAdd = ((data["prize"] as Hashtable)?[player.userId] as Hashtable).GetVal(1, 0),
            AddScore = data["add_score_tb"] as Hashtable,
        };
        // Capped, so that 7 wins with 5 paid read as 5 of 5. FightResult has no text for this type
        // and leaves it out.
        if (Pair(data.GetVal("user_get_dayprize_num", "")) is var (wins, paidWins))
            rewards.Infos.Add((FightResultInfoType.WinPrizeCount, Math.Min(wins, paidWins), paidWins));
        if (data["fight_add_prize_tb"] is Hashtable prizes) rewards.AddPrizes(prizes, player);
        if (Pair(data.GetVal("warkey_day_str", "")) is var (medals, mostMedals)) rewards.Infos.Add((FightResultInfoType.WarMadel, medals, mostMedals));
        if (Pair(data.GetVal("coin_day_str", "")) is var (coins, mostCoins)) rewards.Infos.Add((FightResultInfoType.CoinUpperLimit, coins, mostCoins));
        return rewards;
    }

    /// <summary>
    /// "3,10" gives (3, 10), and further parts are ignored. Null or a text without a comma gives
    /// null, which fails the patterns in Read.
    /// </summary>
    static (int First, int Second)? Pair(string? text) => text?.Split(',') is [var first, var second, ..] ? (first.ToInt(), second.ToInt()) : null;

    static int? GoldTouchLimit(ZUserData player)
    {
        if (player.GetUserMargeInfo(GoldTouch) is not { } skill)
        {
            Log.Error("点金术数据错误");
            return null;
        }
        // The setting lists pairs of skill level and limit: with "1,100|2,200" a skill at level 2
        // gives 200. A level that is not listed gives null.
        var limits = GamePara.gameConfig.GetVal("skill_dianjin", "")!.Split('|').Select(Pair);
        return limits.FirstOrDefault(limit => limit?.First == skill.GetVal("skilllv", 0))?.Second;
    }

    void AddPrizes(Hashtable table, ZUserData player)
    {
        // Set even if nothing follows: FightResult.Load explains a won duel without a chest only
        // when it gets a list, not null.
        Prizes = [];
        if (table.GetVal("boxid", 0) is var box and not 0) Prizes.Add(new(box, 1));
        if (table.GetVal("coin", 0) is var coins and not 0) Prizes.Add(new(ItemId.Coin, coins));
        if (table.GetVal("warmake_key", 0) is var medals and not 0) Prizes.Add(new(ItemId.WarMedal, medals));
        if (table["skill_coin"] is Hashtable earned && earned.GetVal("add_coin", 0) is var added and > 0)
        {
            var all = earned.GetVal("all_add_coin", 0);
            Prizes.Add(new(ItemId.Coin, added));
            // Without a known limit the total stands in for it, so both numbers are equal and the
            // result screen shows its text for a limit reached.
            Infos.Add((FightResultInfoType.GoldCoin, all, GoldTouchLimit(player) ?? all));
        }
        if (table["buff_coin"] is Hashtable bonus)
        {
            var uses = GamePara.gameConfig.GetVal("coinbuff_maxusetime", "")!.Split(',')[0].ToInt();
            Prizes.Add(new(ItemId.Coin, bonus.GetVal("add_coin", 0)));
            // The table holds the uses that are left, the entry those spent: 5 uses with 2 left
            // give 3 of 5.
            Infos.Add((FightResultInfoType.BuffCoin, uses - bonus.GetVal("less_times", 0), uses));
        }
    }
}
