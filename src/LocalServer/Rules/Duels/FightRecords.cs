namespace Keepfall.LocalServer;

/// <summary>A player's last duels, of all kinds.</summary>
[SavedAs("fight-records")]
public sealed class FightRecords : PlayerRecord
{
    const int Kept = 20;

    /// <summary>The oldest first.</summary>
    public List<Fight> All { get; } = [];

    public void Add(Fight fight)
    {
        All.Add(fight);
        if (All.Count > Kept) All.RemoveAt(0);
    }

    public sealed record Fight(DateTimeOffset Time, Outcome Outcome, Side Own, Side Other);

    /// <summary>One of the two as they were then.</summary>
    public sealed record Side(int Id, string Name, int Hero, int Frame, int Points);
}
