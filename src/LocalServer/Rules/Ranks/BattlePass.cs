namespace Keepfall.LocalServer;

/// <summary>The battle pass of a season. Medals raise its level, and each level has a free and an advanced prize.</summary>
[SavedAs("battle-pass")]
public sealed class BattlePass : PlayerRecord
{
    public const int FreePrize = 1, AdvancedPrize = 2;

    /// <summary>Enough for a little more than half of the levels.</summary>
    const int VeteranMedals = 1240;

    public int Season { get; private set; }

    /// <summary>All of this season's, also those beyond the last level.</summary>
    public int Medals { get; private set; }

    /// <summary>The levels whose prize was taken.</summary>
    public SortedSet<int> FreeTaken { get; } = [];
    public SortedSet<int> AdvancedTaken { get; } = [];

    // PENDING(battle pass): the advanced pass isn't sold yet.
    public bool IsAdvanced => Player.IsVeteran;

    public int Level => Math.Min(TopLevel, Medals / MedalsALevel);

    public int MedalsInLevel => Level == TopLevel ? 0 : Medals % MedalsALevel;

    public int MedalsLeftOver => Math.Max(0, Medals - TopLevel * MedalsALevel);

    public int TopLevel => Levels.Max(level => level.Int("level"));

    static int MedalsALevel => Tables.Parameters.Int("warprogress");

    IEnumerable<Row> Levels => Tables.Get("warmakeaward_config").Where(level => level.Int("season") == Season);

    public void ChangeMedals(int by) => Medals = (int)Math.Min(int.MaxValue, (long)Medals + by);

    /// <param name="season">The one that the client shows.</param>
    public Prizes Take(int level, int prize, int season)
    {
        Refuse.Unless(season == Season, "这个赛季已经结束了");
        Refuse.Unless(prize is FreePrize or AdvancedPrize && Levels.Any(row => row.Int("level") == level), "没有这份奖励");
        Refuse.If(level > Level, "等级不够");
        Refuse.If(prize == AdvancedPrize && !IsAdvanced, "还没有高级城主令");
        Refuse.Unless((prize == FreePrize ? FreeTaken : AdvancedTaken).Add(level), "已领取该奖励");
        Player.Get<Tasks>().Count(TaskEvent.Pass);
        return Player.Inventory.Grant(PrizeOf(Levels.First(row => row.Int("level") == level).Text(prize == FreePrize ? "prizeup" : "prizedown")));
    }

    protected override void Begin()
    {
        Season = Seasons.At("war_order_time", Player.Now);
        if (Player.IsVeteran) Medals = VeteranMedals;
    }

    protected override void CatchUp()
    {
        var now = Seasons.At("war_order_time", Player.Now);
        if (now <= Season) return;
        Season = now;
        Medals = 0;
        FreeTaken.Clear();
        AdvancedTaken.Clear();
    }

    /// <summary>An entry such as 0,1,3 is the chest of kind 3 that the player's tier gets.</summary>
    Prizes PrizeOf(string items) =>
    [
        .. from numbers in ZMethodTool.SplitEntries(items)
           select (numbers is [_, _, var kind] ? Player.Get<Chests>().BoxOfKind(kind) : numbers[0], numbers[1]),
    ];
}
