namespace Keepfall.LocalServer;

/// <summary>The castle challenge: the next level that the castle is strong enough for, else the last one again.</summary>
sealed class CastleChallengePastime(SimulatedPlayer player) : Pastime(player)
{
    /// <summary>A fight goes on for a while after the last monster has come. Then there are the choice of parts and the prizes.</summary>
    const double LongerThanWaves = 1.3, OtherMinutes = .7;

    /// <summary>Of a level that is as strong as the castle.</summary>
    const double Even = .7;

    int run;

    protected override SystemType System => SystemType.战塔大作战;

    public override bool Do()
    {
        var (level, chance) = Player.Read(static me => Choose(me.Get<CastleChallenge>(), me.Get<Castles>().Level));
        if (level is null) return false;
        Player.Spend(OtherMinutes + LongerThanWaves * level.ShortestWin / 60);
        var stars = Wins(chance) ? Player.Chance.Next(1, 4) : 0;
        Player.Call("CastlePveEndFight", level.Id, stars, "", level.ShortestWin + 1, ++run);
        return true;
    }

    static (CastleLevel? Level, double Chance) Choose(CastleChallenge mode, int castle)
    {
        var open = CastleLevel.All.Where(level =>
            !level.IsEndless && (level.Before == 0 || mode.Stars.ContainsKey(level.Before)) && (mode.Energy > 0 || !level.CostsEnergy)).ToList();
        var next = open.Where(level => !mode.Stars.ContainsKey(level.Id)).MinBy(StrengthOf);
        var chance = next is null ? 0 : Odds(Even, castle - StrengthOf(next));
        if (IsWorthTrying(chance)) return (next, chance);
        var last = open.Where(level => level.CostsEnergy && mode.Stars.ContainsKey(level.Id)).MaxBy(static level => level.Id);
        return last is null ? default : (last, Odds(Even, castle - StrengthOf(last)));

        static int StrengthOf(CastleLevel level) => level.Row.Int("level");
    }
}
