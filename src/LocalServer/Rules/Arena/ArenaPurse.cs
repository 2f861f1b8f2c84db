namespace Keepfall.LocalServer;

/// <summary>
/// What the player earns in the arenas. Arenas themselves aren't saved: after a restart of the server, what was earned there comes by letter and the
/// open stake goes back.
/// </summary>
[SavedAs("arena")]
public sealed class ArenaPurse : PlayerRecord
{
    /// <summary>The run of the server in which the throne and the stake are held; 0 without any.</summary>
    public int Run { get; private set; }

    /// <summary>Of the arena that the player holds; 0 without one.</summary>
    public int Zone { get; private set; }
    public int Defended { get; private set; }
    public DateTimeOffset Kept { get; private set; }
    public DateTimeOffset KeptUntil { get; private set; }

    /// <summary>The master's own share of a red packet that he hasn't handed out yet.</summary>
    public int RedPacket { get; internal set; }

    /// <summary>On all fights that aren't decided yet.</summary>
    public int Stake { get; private set; }

    /// <summary>The last day on which coins came from the arenas, and how many.</summary>
    public DateOnly Day { get; private set; }
    public int Coins { get; private set; }

    /// <summary>Fights defended in this season.</summary>
    public int Season { get; private set; }
    public int InSeason { get; private set; }

    /// <summary>The last day on which a resident has called the player to an arena.</summary>
    public DateOnly InvitedOn { get; internal set; }

    public int CoinsToday => Day == Player.Today ? Coins : 0;

    int CurrentRun => Player.Realm.Server.Arenas.Run;

    internal void Take(ArenaZone zone)
    {
        // Of an arena that failed.
        Pay();
        (Run, Zone, Defended, Kept, KeptUntil) = (CurrentRun, zone.Id, 0, Player.Now, Player.Now);
    }

    /// <summary>The player still holds his arena.</summary>
    internal void Keep() => KeptUntil = Player.Now;

    /// <param name="isSerious">A challenger who gives up at once doesn't count for the ranking.</param>
    internal void Defend(bool isSerious)
    {
        Defended++;
        Keep();
        if (!isSerious) return;
        var season = Player.Get<Seasons>().Season;
        (Season, InSeason) = (season, season == Season ? InSeason + 1 : 1);
        Player.Realm.Scores.Set(Scores.Arena, Player, InSeason);
    }

    /// <summary>The player holds his arena no longer.</summary>
    internal void Leave()
    {
        Keep();
        Pay();
    }

    internal void Bet()
    {
        Player.Inventory.Pay(ItemId.Coin, ArenaBets.Stake);
        (Run, Stake) = (CurrentRun, Stake + ArenaBets.Stake);
        TellCoins();
    }

    /// <summary>One of the bets is decided, or void.</summary>
    /// <param name="back">Coins, with the stake.</param>
    /// <returns>What the player got.</returns>
    internal int Settle(int back)
    {
        var paid = Math.Min(back, ArenaBets.Stake) + Limited(Math.Max(0, back - ArenaBets.Stake));
        Stake -= ArenaBets.Stake;
        return Grant(paid);
    }

    /// <summary>Pays a share of a red packet.</summary>
    internal int Share(int coins) => Grant(Limited(coins));

    protected override void CatchUp()
    {
        if (Run == 0 || Run == CurrentRun) return;
        Run = 0;
        Pay();
        if (Stake > 0) Player.Get<Letters>().Send(new("擂台奖励", "竞猜取消", "比赛没有打完，你的竞猜金币原样退回。"), new(ItemId.Coin, Stake));
        Stake = 0;
    }

    /// <summary>Sends what the arena has brought by letter.</summary>
    void Pay()
    {
        if (ArenaZone.All.FirstOrDefault(zone => zone.Id == Zone) is not { } held) return;
        Zone = 0;
        var earned = held.Earned(Defended, KeptUntil - Kept);
        if (Defended < held.FullPayFrom) earned = (int)Math.Ceiling(held.ShareBelow * earned);
        earned += RedPacket;
        RedPacket = 0;
        if (Limited(earned) is not (> 0 and var paid)) return;
        Player.Get<Letters>().Send(new("擂台奖励", held.Name, $"你在{held.Name}守住了{Defended}场，这是你的{paid}金币。"), new(ItemId.Coin, paid));
    }

    int Grant(int coins)
    {
        if (coins <= 0) return 0;
        Player.Inventory.Grant(ItemId.Coin, coins);
        TellCoins();
        return coins;
    }

    /// <summary>As many of the coins as the day still allows, which then count.</summary>
    int Limited(int coins)
    {
        var paid = Math.Clamp(Tables.Parameters.Int("leitai_coin_max") - CoinsToday, 0, coins);
        (Day, Coins) = (Player.Today, CoinsToday + paid);
        return paid;
    }

    void TellCoins() => Player.Push("RefreshCoin", Player.Inventory.Count(ItemId.Coin));
}
