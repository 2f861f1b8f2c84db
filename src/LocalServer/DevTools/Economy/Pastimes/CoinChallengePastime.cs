namespace Keepfall.LocalServer;

/// <summary>The coin challenge, at the hardest difficulty that is open. What was beaten is swept.</summary>
sealed class CoinChallengePastime(SimulatedPlayer player) : Pastime(player)
{
    const double FightMinutes = 1.3, SweepMinutes = .2;

    /// <summary>At the grade that is recommended, and what a lost fight takes off the monster.</summary>
    const double Even = .75, LostShare = .7;

    protected override SystemType System => SystemType.金币挑战;

    public override bool Do()
    {
        var (rules, id, isSwept, lead) = Player.Read(static me =>
        {
            var (mode, grade) = (me.Get<CoinChallenge>(), me.Get<Heroes>().Grade);
            var row = mode.FightsLeft == 0
                ? null
                : Tables.Get("challenge_level_conf").LastOrDefault(row => row.Id <= mode.HighestOpen && row.Int("need_level") <= grade);
            return row is null
                ? default
                : (new CoinChallengeData(row.Cells), row.Id, row.Id < mode.HighestOpen, grade - row.Text("tuijian_level").GetStrVal(0));
        });
        if (rules is null) return false;
        Player.Spend(isSwept ? SweepMinutes : FightMinutes);
        var hasWon = isSwept || Wins(Odds(Even, lead));
        Player.Call("GetCoinFightPrize", id, hasWon ? 1 : 0, (int)(rules.FullHealth * (hasWon ? 1 : LostShare)), isSwept ? 1 : 0, rules.time);
        return true;
    }
}
