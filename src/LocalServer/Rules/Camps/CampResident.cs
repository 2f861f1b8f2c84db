namespace Keepfall.LocalServer;

/// <summary>A resident who fights for a camp. Its points follow from the round and the time, so nothing of it is saved.</summary>
/// <param name="Total">Its points at the end.</param>
/// <param name="Hour">When it begins to play each day.</param>
sealed record CampResident(Resident Resident, Camp Camp, int Total, int Hour)
{
    const int ASide = 20, Least = 60, Most = 170, HoursADay = 4;

    /// <summary>Those of a round. The strong ones are dealt out in turn, so that both sides end up about even.</summary>
    public static List<CampResident> Of(CampRound round)
    {
        var dice = new SplitMix64(Tables.Parameters.Int("resident_seed"), round.Number);
        var totals = Enumerable.Range(0, 2 * ASide).Select(_ => Least + dice.Next(Most - Least + 1)).OrderDescending().ToArray();
        return
        [
            .. dice.Shuffled(Resident.All).Take(2 * ASide).Select((resident, i) =>
                new CampResident(resident, i % 4 is 0 or 3 ? Camp.Left : Camp.Right, totals[i], dice.Next(24 - HoursADay))),
        ];
    }

    public int ScoreAt(CampRound round, DateTimeOffset now)
    {
        var days = (round.FightsEnd - round.FightsBegin).TotalDays;
        var past = Math.Clamp((now.DateTime - round.FightsBegin).TotalDays, 0, days);
        var today = Math.Clamp((past % 1 * 24 - Hour) / HoursADay, 0, 1);
        return (int)(Total * (Math.Floor(past) + today) / days);
    }
}
