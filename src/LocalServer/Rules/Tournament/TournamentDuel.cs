namespace Keepfall.LocalServer;

/// <summary>A fight of the tournament. It only counts for the runs, and for tasks.</summary>
/// <param name="runs">Each player's run, by id.</param>
sealed class TournamentDuel(TournamentDay day, Dictionary<int, int> runs) : RoomKind(day.FightType)
{
    public override void Complete(Hashtable setup) => ((Hashtable)setup["otherData"]!)[ZUserData.RulesKey] = new Hashtable
    {
        ["formatid"] = day.Format.Int("formatid"),
        ["canshu"] = day.Format.Float("canshu"),
    };

    public override DuelPay? Pay(Player player, Outcome outcome, Seat seat, Seat opponent)
    {
        player.Get<Tournament>().Count(runs[player.Id], outcome);
        if (FightType == GamePara.FIGHT_TYPE_TROPHY && !seat.HasLeft) seat.Deeds.Count(player, outcome, seat.StarsLost);
        return null;
    }
}
