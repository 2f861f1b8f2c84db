namespace Keepfall.LocalServer;

/// <summary>A letter in a player's mailbox.</summary>
/// <param name="Goods">In the tables' form, such as 1000100,50; empty without goods.</param>
public sealed record ReceivedLetter(int Id, Letter Letter, string Goods, DateTimeOffset Sent)
{
    /// <summary>Clients get the number.</summary>
    public enum Status
    {
        Unread,

        /// <summary>Read, but its goods weren't taken.</summary>
        Waiting,
        Done,
    }

    public Status State { get; set; }

    public bool HasGoods => Goods.Length > 0;

    /// <summary>A row of "conf_mail", which says how long it is kept.</summary>
    public int Category => HasGoods ? 1 : 0;

    public bool IsExpired(DateTimeOffset now) => now >= Sent.AddSeconds(Tables.Get("conf_mail")[Category].Int("unread_expire"));
}
