namespace Keepfall.LocalServer;

/// <summary>A search for the next opponent of a run. Points don't matter, as everybody has the same levels.</summary>
/// <param name="own">What the player brings, as it was checked: later changes don't count.</param>
sealed class TournamentSearch(int run, TournamentDay day, Contender own) : DuelSearch("tournament")
{
    int Run => run;

    DateOnly Date => day.Date;

    public override bool Suits(Player player, Player other, DuelSearch others) => others is TournamentSearch { Date: var theirs } && theirs == Date;

    public override IEnumerable<Resident> Residents(Player player) => Resident.All.Where(resident => !day.LockedHeroes.Contains(resident.Hero));

    public override Contender Bring(Player player) => own;

    public override Contender Bring(Resident resident, Player against) => Contender.InTournament(resident, against, day);

    public override RoomKind Begin(Player player, Player? other, DuelSearch? others)
    {
        Dictionary<int, int> runs = new() { [player.Id] = run };
        if (others is TournamentSearch { Run: var theirs }) runs[other!.Id] = theirs;
        return new TournamentDuel(day, runs);
    }
}
