namespace Keepfall.LocalServer;

/// <summary>The battle pass of a season. Medals raise its level, and each level has a free and an advanced prize.</summary>
[SavedAs("battle-pass")]
public sealed class BattlePass : PlayerRecord
{
    public const int FreePrize = 1, AdvancedPrize = 2;

    /// <summary>Enough for a little more than half of the levels.</summary>
    const int VeteranMedals = 1640;

    static readonly Lazy<ILookup<int, Row>> levels = new(static () => Tables.Get("warmakeaward_config").ToLookup(static level => level.Int("season")));

    /// <param name="Season">The one that ended.</param>
    /// <param name="Prizes">What was granted, in the tables' form.</param>
    public sealed record Settlement(int Season, string Prizes);

    public int Season { get; private set; }

    /// <summary>The season whose advanced pass the player has.</summary>
    public int AdvancedSeason { get; private set; }

    /// <summary>All of this season's, also those beyond the last level.</summary>
    public int Medals { get; private set; }

    /// <summary>The levels whose prize was taken.</summary>
    public SortedSet<int> FreeTaken { get; } = [];
    public SortedSet<int> AdvancedTaken { get; } = [];

    /// <summary>The last turn, until the client has been told of it.</summary>
    public Settlement? Untold { get; private set; }

    public bool IsAdvanced => AdvancedSeason == Season;

    public int Level => Math.Min(TopLevel, Medals / MedalsALevel);

    public int MedalsInLevel => Level == TopLevel ? 0 : Medals % MedalsALevel;

    public int MedalsLeftOver => Math.Max(0, Medals - TopLevel * MedalsALevel);

    public int TopLevel => Levels.Max(level => level.Int("level"));

    static int MedalsALevel => Tables.Parameters.Int("warprogress");

    IEnumerable<Row> Levels => levels.Value[Season];

    /// <summary>The treasury: medals beyond the last level are worth coins, up to a limit.</summary>
    int TreasuryCoins => Tables.Parameters.Ints("level_gold") is [var each, var most] ? (int)Math.Min(most, (long)MedalsLeftOver * each) : 0;

    public void ChangeMedals(int by) => Medals = (int)Math.Min(int.MaxValue, (long)Medals + by);

    public void Advance() => AdvancedSeason = Season;

    /// <summary>Buys the advanced pass for gems.</summary>
    public void BuyAdvanced()
    {
        Refuse.If(IsAdvanced, "已经有高级城主令了");
        Player.Inventory.Pay(ItemId.Gem, Tables.Parameters.Int("lvupwar"));
        Advance();
    }

    /// <summary>Buys the medals that the next level still takes.</summary>
    public void BuyLevel()
    {
        Refuse.If(Level == TopLevel, "城主令已经满级");
        var missing = MedalsALevel - MedalsInLevel;
        Player.Inventory.Pay(ItemId.Gem, Tables.Parameters.Int("buywar") / MedalsALevel * missing);
        ChangeMedals(missing);
    }

    /// <param name="season">The one that the client shows.</param>
    public Prizes Take(int level, int prize, int season)
    {
        Refuse.Unless(season == Season, "这个赛季已经结束了");
        Refuse.Unless(prize is FreePrize or AdvancedPrize && Levels.Any(row => row.Int("level") == level), "没有这份奖励");
        Refuse.If(level > Level, "等级不够");
        Refuse.If(prize == AdvancedPrize && !IsAdvanced, "还没有高级城主令");
        Refuse.Unless((prize == FreePrize ? FreeTaken : AdvancedTaken).Add(level), "已领取该奖励");
        Player.Get<Tasks>().Count(TaskEvent.Pass);
        return Player.Inventory.Grant(PrizeOf(Levels.First(row => row.Int("level") == level), prize));
    }

    /// <summary>Returns what the last turn has paid, once.</summary>
    public Prizes Tell()
    {
        var paid = Prizes.ParseSaved(Untold?.Prizes ?? "");
        Untold = null;
        return paid;
    }

    protected override void Begin()
    {
        Season = Seasons.At("war_order_time", Player.Now);
        if (!Player.IsVeteran) return;
        Medals = VeteranMedals;
        Advance();
    }

    protected override void CatchUp()
    {
        var now = Seasons.At("war_order_time", Player.Now);
        if (Seasons.IsFromWrongClock("war_order_time", Season, Player.Now)) (Season, AdvancedSeason) = (now, IsAdvanced ? now : AdvancedSeason);
        if (now <= Season) return;
        var paid = Player.Inventory.Grant(PrizesLeft()).Unpacked;
        Untold = new(Season, new Prizes { Tell(), paid }.ToString());
        Season = now;
        Medals = 0;
        FreeTaken.Clear();
        AdvancedTaken.Clear();
    }

    /// <summary>All that was reached and not taken.</summary>
    Prizes PrizesLeft()
    {
        Prizes left = [];
        foreach (var row in Levels.Where(row => row.Int("level") <= Level))
        {
            if (!FreeTaken.Contains(row.Int("level"))) left.Add(PrizeOf(row, FreePrize));
            if (IsAdvanced && !AdvancedTaken.Contains(row.Int("level"))) left.Add(PrizeOf(row, AdvancedPrize));
        }
        if (IsAdvanced) left.Add(ItemId.Coin, TreasuryCoins);
        return left;
    }

    /// <summary>An entry such as 0,1,3 is the chest of kind 3 that the player's tier gets.</summary>
    Prizes PrizeOf(Row level, int prize) =>
    [
        .. from numbers in ZMethodTool.SplitEntries(level.Text(prize == FreePrize ? "prizeup" : "prizedown"))
           select (numbers is [_, _, var kind] ? Player.Get<Chests>().BoxOfKind(kind) : numbers[0], numbers[1]),
    ];
}
