namespace Keepfall.LocalServer;

/// <summary>The day's free run in the tournament.</summary>
sealed class TournamentPastime(SimulatedPlayer player) : Pastime(player)
{
    const double Minutes = 3.5;

    /// <summary>Opponents grow stronger with each win, but levels are the same for all.</summary>
    const double Chance = .55;

    protected override SystemType System => SystemType.锦标赛;

    public override bool Do()
    {
        var (day, isOpen, hasEntered) =
            Player.Read(static me => (TournamentDay.At(me.Now), me.Get<Tournament>().IsOpen, me.Get<Tournament>().EntriesToday > 0));
        if (!isOpen)
        {
            if (day.IsRestDay || hasEntered) return false;
            Prepare(day);
            Player.Call("TrophyGameApply");
        }
        Player.Call("Matching", day.FightType, 0);
        Player.Fight(Player.FindOpponent(), Wins(Chance));
        Player.Spend(Minutes);
        if (Player.Read(static me => me.Get<Tournament>().IsOver)) Player.Call("GetWinPrize", 0, 0);
        return true;
    }

    /// <summary>Takes the hero whom everybody may play, and a deck that keeps to the day's rules.</summary>
    void Prepare(TournamentDay day)
    {
        var own = Player.Read(static me => me.Get<Skills>().Levels.Keys.ToList())
            .Where(static skill => Card.Get(CardKind.Skill, skill) is { Hero: 0, IsLegend: false });
        var deck = Decks.Fill(0, day.RequiredSkills.Union(own.Except(day.LockedSkills)), Tables.Parameters.Int("jbs_hero_level"));
        Player.Call("ChangeNowFormation", GamePara.FreeHero, (int)WidgetEntranceType.锦标赛);
        Player.Call("UpdateFormation", 1, deck.Join(','), GamePara.FreeHero, 1);
    }
}
