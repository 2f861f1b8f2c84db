/*
 * Tells how many coin fights are left and settles finished ones through the player's
 * CoinChallenge, which gets the damage but not the client's word on winning.
 */
namespace Keepfall.LocalServer;

static class CoinChallengeCalls
{
    [Call]
    static object GetCoinFightInfo(Player player)
    {
        var mode = player.Get<CoinChallenge>();
        return new { fight_num = mode.FightsLeft, fight_max_level = mode.HighestOpen };
    }

    /// <param name="won">Follows from the damage.</param>
    [Call]
    static Hashtable GetCoinFightPrize(Player player, int difficulty, int won, int damage, int swept, int seconds) =>
        player.Get<CoinChallenge>().Finish(difficulty, damage, swept == 1, seconds).ToTable();
}
