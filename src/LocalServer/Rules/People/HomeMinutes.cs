namespace Keepfall.LocalServer;

/// <summary>
/// What is offered to a player at home. The client calls at least once a minute; the first minute after an absence offers nothing, and offers lie at
/// least ten minutes apart.
/// </summary>
[SavedAs("home-minutes")]
public sealed class HomeMinutes : PlayerRecord
{
    /// <summary>A longer time between two calls means that the player was away.</summary>
    static readonly TimeSpan longestGap = TimeSpan.FromSeconds(90);

    static readonly TimeSpan arrival = TimeSpan.FromMinutes(1), pause = TimeSpan.FromMinutes(10);

    /// <summary>Each sends its offer, if it has one, and says so. The first that does has the turn.</summary>
    static readonly Func<Player, bool>[] offers =
    [
        static player => player.Get<Challenges>().Send(),
        static player => player.Realm.Server.Arenas.Invite(player, atHome: player.Now - player.Get<HomeMinutes>().Since),
    ];

    public DateTimeOffset LastCall { get; private set; }

    /// <summary>The beginning of this stay.</summary>
    public DateTimeOffset Since { get; private set; }

    public DateTimeOffset LastOffer { get; private set; }

    /// <summary>A login begins a new stay, however short the absence was.</summary>
    public void Enter() => LastCall = default;

    public void Pass()
    {
        if (Player.Now - LastCall >= longestGap) Since = Player.Now;
        LastCall = Player.Now;
        if (Player.Now - Since >= arrival && Player.Now - LastOffer >= pause && Array.Exists(offers, offer => offer(Player))) LastOffer = Player.Now;
    }
}
