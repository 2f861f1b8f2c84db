/*
 * Shows the player's battle pass and passes claims and purchases on to it. Each call fetches
 * BattlePass from the player, which holds level, medals and taken prizes; nothing is kept here.
 */
namespace Keepfall.LocalServer;

static class BattlePassCalls
{
    /// <summary>
    /// The values of "wartype": 1 until IsAdvanced is true, then 2.
    /// </summary>
    const int FreePass = 1, AdvancedPass = 2;

    [Call]
    static object GetWarMakeData(Player player)
    {
        var pass = player.Get<BattlePass>();
        return new
        {
            lv = pass.Level,
            progress = pass.MedalsInLevel,
            add_coin_score = pass.MedalsLeftOver,
            max_level = pass.TopLevel,
            wartype = pass.IsAdvanced ? AdvancedPass : FreePass,
        };
    }

    /// <summary>
    /// Each list becomes one text, so entries 1, 2 and 5 read "1|2|5"; an empty list gives an empty
    /// text.
    /// </summary>
    [Call]
    static object GetWarMakeAwardsStatus(Player player) =>
        new { prize1 = player.Get<BattlePass>().FreeTaken.Join('|'), prize2 = player.Get<BattlePass>().AdvancedTaken.Join('|') };

    /// <param name="hero">Comes with chests, whose contents don't depend on it.</param>
    [Call]
    static Hashtable GetWarMakePrize(Player player, int level, int prize, int season, int ignored, int hero = 0) =>
        player.Get<BattlePass>().Take(level, prize, season).Unpacked.ToTable();

    [Call]
    static void BuyWarLevel(Player player) => player.Get<BattlePass>().BuyLevel();

    [Call]
    static void UpTypeWar(Player player) => player.Get<BattlePass>().BuyAdvanced();

    /// <summary>Answers once with the prizes that the end of a season has paid.</summary>
    [Call]
    static Hashtable WarmakeEndPrize(Player player) => player.Get<BattlePass>().Tell().ToTable();
}
