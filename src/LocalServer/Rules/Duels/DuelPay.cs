namespace Keepfall.LocalServer;

/// <summary>What one duel gave a player.</summary>
/// <param name="Points">Null for a duel that isn't about points.</param>
sealed record DuelPay(DuelPay.Score? Points, int Coins, int Box, int SkillCoins, int BuffCoins)
{
    const int WinCoins = 30, CoinsATier = 10, ConsolationCoins = 10;

    /// <summary>The number by which "ClearCache" lets the client load the shop's packs again.</summary>
    const string ShopCache = "1";

    /// <summary>Changes the player's standing and grants the prizes.</summary>
    /// <param name="left">The player gave up or lost the connection, and gets no prize.</param>
    public static DuelPay Settle(Player player, Outcome outcome, bool strongOpponent, bool left, int skillCoins)
    {
        // First, so that what is over ends with the points from before the duel.
        player.Get<Seasons>();
        player.Get<LevelCups>();
        var (standing, history) = (player.Get<Standing>(), player.Get<DuelHistory>());
        var score = ScoreOf(player, outcome, strongOpponent);
        var coins = left ? 0 : outcome != Outcome.Win ? ConsolationCoins
            : (WinCoins + CoinsATier * standing.Tier) * (history.WinsToday < DuelHistory.DoubledWinsADay ? 2 : 1);
        player.Inventory.Grant(ItemId.Coin, coins);
        var box = left ? 0 : GrantChest(player, outcome, ++history.Finished);

        standing.AddPoints(score.Total);
        player.Get<Greetings>().CheckRank();
        if (player.Get<Packs>().Offer(PackType.Triggered, standing.BestPoints).Count > 0) player.Push("NeedFlushChuFaLiBao");
        if (player.Get<Packs>().Offer(PackType.RankUp, standing.BestPoints).Count > 0) player.Push("ClearCache", ShopCache);
        player.Get<Heroes>().CountDuel(outcome == Outcome.Win);
        player.Get<SeasonHistory>().Count(player.Get<Heroes>().Played, outcome == Outcome.Win);
        if (outcome == Outcome.Win)
        {
            player.Realm.Scores.Set(Scores.Wins, player, ++standing.Wins);
            player.Get<Seasons>().CountWin();
            standing.BestStreak = Math.Max(standing.BestStreak, ++standing.Streak);
            history.WinsToday++;
            history.LossStreak = 0;
        }
        else if (outcome == Outcome.Loss)
        {
            standing.Losses++;
            standing.Streak = 0;
            history.LossStreak++;
        }
        return new(score, coins, box, left ? 0 : player.Get<GoldTouch>().Pay(skillCoins), outcome == Outcome.Win ? player.Get<Buffs>().PayDuel(coins) : 0);
    }

    /// <summary>For duels that aren't about points.</summary>
    public static DuelPay ChestOnly(Player player, Outcome outcome) =>
        new(null, 0, outcome == Outcome.Win ? GrantChest(player, outcome, int.MaxValue) : 0, 0, 0);

    static Score ScoreOf(Player player, Outcome outcome, bool strongOpponent)
    {
        var standing = player.Get<Standing>();
        var rules = Tables.Get("pipeiduanweiguize").Last(row => row.Int("arenalv") <= standing.Tier);
        if (outcome == Outcome.Draw) return new(0);
        if (outcome == Outcome.Loss)
            return new(-Math.Clamp(rules.Int("lose_score") + (strongOpponent ? rules.Int("qiangdi_lose_score") : 0), 0, standing.Points));
        if (FirstOpponent.For(player) is { } first) return new(first.Points);
        return new(
            rules.Int("win_score"),
            rules.Int("duanwei_score"),
            Math.Min(standing.Streak * rules.Int("continue_win_score"), rules.Int("continue_win_max_score")),
            strongOpponent ? rules.Int("qiangdi_win_score") : 0);
    }

    /// <summary>Grants a chest and a key. Returns the chest's row of "box_config", or 0 without a chest.</summary>
    static int GrantChest(Player player, Outcome outcome, int duelNumber)
    {
        if (outcome != Outcome.Win && duelNumber > Chests.ConsoledDuels) return 0;
        if (player.Inventory.Count(ItemId.Key) < Tables.Parameters.Int("max_key_num")) player.Inventory.Grant(ItemId.Key, 1);
        return player.Get<Chests>().Win()?.Box ?? 0;
    }

    /// <summary>The parts of a change of points.</summary>
    public sealed record Score(int Fight, int Tier = 0, int Streak = 0, int Strong = 0)
    {
        public int Total => Fight + Tier + Streak + Strong;
    }
}
