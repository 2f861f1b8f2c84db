/*
 * Shows the state of the player's Turntable, turns the wheel and pays for adverts seen, with all
 * state kept in Turntable.
 */
namespace Keepfall.LocalServer;

/// <summary>The prize wheel and the advert rewards.</summary>
static class TurntableCalls
{
    [Call]
    static object GetTurntableInfo(Player player)
    {
        var wheel = player.Get<Turntable>();
        // The time left runs to the next midnight of the player's clock and is rounded up: half a
        // second before midnight gives 1, not 0.
        return new
        {
            times = wheel.TurnsLeft(),
            get_list = string.Join(',', wheel.Won),
            get_num = wheel.AdvertsSeen,
            max_times = Turntable.AdvertRewards.Count,
            left_time = (int)Math.Ceiling((TimeSpan.FromDays(1) - player.Now.TimeOfDay).TotalSeconds),
        };
    }

    [Call]
    static object GetTurntablePrize(Player player)
    {
        var (index, prize) = player.Get<Turntable>().Turn();
        return new { index, prize = prize.ToTable() };
    }

    [Call]
    static Hashtable GetAdPrize(Player player) => player.Get<Turntable>().RewardAdvert().ToTable();
}
