namespace Keepfall.LocalServer;

/// <summary>A player's rank points and record of duels.</summary>
[SavedAs("standing")]
public sealed class Standing : PlayerRecord
{
    /// <summary>Enough for every card to be in the pool.</summary>
    const int VeteranPoints = 3000;

    public int Points { get; private set; }

    /// <summary>Never falls.</summary>
    public int BestPoints { get; private set; }

    /// <summary>When the points changed last. Among equals in a ranking, whoever had them first leads.</summary>
    public DateTimeOffset PointsSince { get; private set; }

    public int Wins { get; set; }

    public int Losses { get; set; }

    /// <summary>Wins in a row, now and at most.</summary>
    public int Streak { get; set; }
    public int BestStreak { get; set; }

    public int Tier => TierOf(Points);

    /// <summary>The id of the "duanweitb" row; beyond the table, of its last.</summary>
    public static int TierOf(int points) => Tables.Get("duanweitb").Last(row => row.Ints("weiwang", '~')[0] <= points).Id;

    /// <summary>Stops at 0.</summary>
    public void AddPoints(int change)
    {
        if (change != 0) PointsSince = Player.Now;
        Points = Math.Max(0, Points + change);
        if (Points <= BestPoints) return;
        Player.Get<Referrals>().Rise(BestPoints, Points);
        BestPoints = Points;
    }

    protected override void Begin()
    {
        if (Player.IsVeteran) AddPoints(VeteranPoints);
    }
}
