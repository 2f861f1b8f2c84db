namespace Keepfall.LocalServer;

/// <summary>Arenas for players of one range of best points: a row of "leitai_conf".</summary>
sealed class ArenaZone
{
    public const int Arenas = 9;

    readonly int from, to;

    ArenaZone(Row row)
    {
        Id = row.Id;
        Name = row.Text("name");
        Level = row.Int("leitai_level");
        FullPayFrom = row.Int("win_count");
        ShareBelow = row.Float("deduct_rate");
        (from, to) = row.Ints("weiwang", '~') is [var least, var most] ? (least, most) : (0, 0);
    }

    public static IReadOnlyList<ArenaZone> All => field ??= [.. Tables.Get("leitai_conf").Select(static row => new ArenaZone(row))];

    public int Id { get; }

    public string Name { get; }

    /// <summary>The grade of both heroes, and the level of their skills and castles.</summary>
    public int Level { get; }

    /// <summary>The defended fights from which a master is paid in full, and the share of the others.</summary>
    public int FullPayFrom { get; }
    public float ShareBelow { get; }

    public int CoinsAWin => 100 + 100 * Id;

    public IReadOnlyList<Resident> Residents => field ??= [.. Resident.All.Where(resident => Has(resident.HomePoints))];

    /// <summary>What a master's fights and time have brought, in coins.</summary>
    public int Earned(int defended, TimeSpan kept)
    {
        var (interval, coins) = Tables.Parameters.Ints("leitai_timecoin") is [> 0 and var seconds, var each] ? (seconds, each) : (60, 1);
        return defended * CoinsAWin + (int)(kept.TotalSeconds / interval) * coins;
    }

    public bool Has(int points) => from <= points && points < to;

    public void Require(Player player) => Refuse.Unless(Has(player.Get<Standing>().BestPoints), "你的威望不在这个擂台的范围里", Arena.Refused);
}
