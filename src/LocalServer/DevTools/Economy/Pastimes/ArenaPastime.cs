namespace Keepfall.LocalServer;

/// <summary>The arena that is always free: the player holds it for a few fights.</summary>
sealed class ArenaPastime(SimulatedPlayer player) : Pastime(player)
{
    const double Minutes = 3;

    const int Fights = 4;

    /// <summary>Everybody has the same levels.</summary>
    const double Chance = .6;

    /// <summary>Of "ArenaAction": to take part, as the master.</summary>
    const int TakePart = 1, AsMaster = 1;

    protected override SystemType System => SystemType.巅峰对决;

    public override bool Do()
    {
        var (zone, isPaid) = Player.Read(static me =>
            (ArenaZone.All.First(zone => zone.Has(me.Get<Standing>().BestPoints)).Id,
                me.Get<ArenaPurse>().CoinsToday < Tables.Parameters.Int("leitai_coin_max")));
        if (!isPaid) return false;
        var arena = (int)((object[])((Hashtable)Player.Call("GetArenaZone", zone)!)["data"]!).Cast<Hashtable>().Last()["arenaid"]!;
        var chat = Player.Connect("MLoginChat");
        chat.Ask("InChatRoom", arena);
        chat.Ask("ArenaAction", zone, arena, TakePart, AsMaster);
        for (var (fight, holds) = (0, true); fight < Fights && holds && Player.AwaitCall() is { } room; fight++)
        {
            holds = Wins(Chance);
            Player.Fight(room, holds);
            Player.Spend(Minutes);
        }
        chat.Ask("OutRoom", zone, arena);
        chat.Session.Close();
        return true;
    }
}
