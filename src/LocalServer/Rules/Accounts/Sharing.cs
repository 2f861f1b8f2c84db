/*
 * Grants the configured prize at most once a day, judged by the saved time of the last payout.
 */
namespace Keepfall.LocalServer;

/// <summary>The prize for the day's first share.</summary>
[SavedAs("sharing")]
public sealed class Sharing : PlayerRecord
{
    public DateTimeOffset LastPaid { get; private set; }

    public Prizes TakeDayPrize()
    {
        Refuse.If(Player.Get<Heroes>().Grade < Tables.Get("system_unlock")[(int)SystemType.分享].Int("count"), "分享还没有开放");
        Refuse.Unless(Player.IsLaterDayThan(LastPaid), "今天的奖励已经领过了");
        // Set only after both checks, so a refused call doesn't use up the day.
        LastPaid = Player.Now;
        return Player.Inventory.Grant(Prizes.Parse(Tables.Parameters.Text("share_jiangli")));
    }
}
