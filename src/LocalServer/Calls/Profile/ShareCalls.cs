/*
 * Pays the day's prize for sharing through Sharing.TakeDayPrize.
 */
namespace Keepfall.LocalServer;

static class ShareCalls
{
    [Call]
    static Hashtable GetDaySharePrize(Player player) => player.Get<Sharing>().TakeDayPrize().ToTable();
}
