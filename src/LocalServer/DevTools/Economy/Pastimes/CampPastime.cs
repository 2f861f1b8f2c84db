namespace Keepfall.LocalServer;

/// <summary>Duels for a camp, as long as there are tickets.</summary>
sealed class CampPastime(SimulatedPlayer player) : Pastime(player)
{
    const double Minutes = 3.5, Chance = .55;

    /// <summary>The shop's number of a ticket.</summary>
    const int Ticket = 34;

    protected override SystemType System => SystemType.活动;

    public override bool Do()
    {
        if (!Player.Read(static me => me.Get<Camps>().MayFight && me.Inventory.Count(Camps.Ticket) > 0)) return false;
        Player.Call("StartPvpGame", Ticket, 0);
        Player.Fight(Player.FindOpponent(), Wins(Chance));
        Player.Spend(Minutes);
        return true;
    }
}
