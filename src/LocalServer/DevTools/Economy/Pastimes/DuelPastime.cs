namespace Keepfall.LocalServer;

/// <summary>Duels for points.</summary>
sealed class DuelPastime(SimulatedPlayer player) : Pastime(player)
{
    /// <summary>With the way home, where a chest is opened and something grows.</summary>
    const double Minutes = 4;

    /// <summary>Beginners meet weak opponents. Later the server sees to it that a player wins a little more than half of his duels.</summary>
    const double BeginnersChance = .9, UsualChance = .55;

    protected override SystemType System => SystemType.对战;

    public override bool Do()
    {
        var (chance, hero) = Player.Read(static me => (FirstOpponent.For(me) is null ? UsualChance : BeginnersChance, Outfit.ChangeHero(me)));
        Player.Call(hero.Method, hero.Arguments);
        Player.Call("Matching", GamePara.FIGHT_TYPE_1V1, 0);
        Player.Fight(Player.FindOpponent(), Wins(chance));
        Player.Spend(Minutes);
        return true;
    }
}
