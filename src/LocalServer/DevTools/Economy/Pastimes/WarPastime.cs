/*
 * Makes one attack per call: enters the war, picks a castle that still has stars, and reports how
 * many the fight left it.
 */
namespace Keepfall.LocalServer;

/// <summary>Attacks in the guild's castle war.</summary>
sealed class WarPastime(SimulatedPlayer player) : Pastime(player)
{
    const double Minutes = 3.5;

    /// <summary>Guards are about as strong as the attacker.</summary>
    const double Chance = .55;

    protected override SystemType System => SystemType.公国;

    public override bool Do()
    {
        if (Player.Call("EnterClanWar") is not Hashtable war || war.GetVal("count", 0) == 0) return false;
        var castles = ((object?[])war["enemyClanInfo"]!).Cast<Hashtable>().Where(static castle => castle.GetVal("star", 0) > 0).ToList();
        if (castles.Count == 0) return false;
        // The lowest weiwang is attacked first; text that isn't a number counts as 0.
        var castle = castles.MinBy(static castle => castle["weiwang"]!.ToString().GetStrVal(0))!;
        Player.Call("ClanFight", castle["id"]);
        Player.Spend(Minutes);
        // Next excludes its upper bound, hence the + 1: a lost attack on 3 stars leaves 1 to 3, a
        // won one 0.
        var left = Wins(Chance) ? 0 : Player.Chance.Next(1, castle.GetVal("star", 0) + 1);
        Player.Call("EndFight", new Hashtable { ["laststar"] = left, ["lasthp"] = 0f, ["lastcastle"] = "[]" });
        return true;
    }
}
