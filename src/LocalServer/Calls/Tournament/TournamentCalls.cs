/*
 * Answers the clients' tournament calls by handing each to the player's Tournament, which holds
 * the state, so that nothing is kept here.
 */
namespace Keepfall.LocalServer;

/// <summary>The tournament. Its fights begin with "Matching".</summary>
static class TournamentCalls
{
    /// <summary>
    /// Sends the day's table with the player's own score beside it. The formatid is 0 while his
    /// tournament isn't open, and both total and day_count carry EntriesToday, so they can't
    /// differ.
    /// </summary>
    [Call]
    static object InitTropyhGame(Player player)
    {
        var (tournament, day) = (player.Get<Tournament>(), TournamentDay.At(player.Now));
        return new
        {
            jsb_conf = day.ToTable(),
            user_jsb_data = new
            {
                formatid = tournament.IsOpen ? day.Format.Int("formatid") : 0,
                total = tournament.EntriesToday,
                win = tournament.Wins,
                lose = tournament.Losses,
                day_count = tournament.EntriesToday,
            },
        };
    }

    [Call]
    static void TrophyGameApply(Player player) => player.Get<Tournament>().Enter();

    [Call]
    static void BuyJobTickets(Player player, int count) => player.Get<Tournament>().BuyTickets(count);

    /// <param name="hero">Clients name one for every kind of chest; this kind needs none.</param>
    [Call]
    static Hashtable GetWinPrize(Player player, int ignored, int hero) => player.Get<Tournament>().TakeBox().Unpacked.ToTable();
}
