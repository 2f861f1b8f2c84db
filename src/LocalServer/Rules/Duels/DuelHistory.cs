namespace Keepfall.LocalServer;

/// <summary>What matching and pay remember of a player's past duels.</summary>
[SavedAs("duels")]
public sealed class DuelHistory : PlayerRecord
{
    public const int DoubledWinsADay = 3;

    const int RememberedOpponents = 5;

    /// <summary>Duels played to the end.</summary>
    public int Finished { get; set; }

    public int LossStreak { get; set; }

    public int WinsToday { get; set; }

    public DateOnly Day { get; private set; }

    /// <summary>The residents met last, oldest first.</summary>
    public List<int> Opponents { get; } = [];

    /// <summary>Today's wins with doubled coins and their limit, in the client's format: 1,3.</summary>
    public string DoubledWins => $"{Math.Min(WinsToday, DoubledWinsADay)},{DoubledWinsADay}";

    public void Meet(Resident resident)
    {
        Opponents.Add(resident.Id);
        if (Opponents.Count > RememberedOpponents) Opponents.RemoveAt(0);
    }

    protected override void CatchUp()
    {
        if (Player.Today <= Day) return;
        Day = Player.Today;
        WinsToday = 0;
    }
}
