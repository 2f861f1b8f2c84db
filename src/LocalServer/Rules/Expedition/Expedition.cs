namespace Keepfall.LocalServer;

/// <summary>The player's continent: where the wagon stands, what it has uncovered, and what was taken there. Cells go by their row in "bigmap_plan".</summary>
[SavedAs("expedition")]
public sealed partial class Expedition : PlayerRecord
{
    /// <param name="At">Unix seconds.</param>
    public sealed record Taking([property: UnixSeconds] long At);

    /// <summary>An event that waits on its cell until the player has chosen.</summary>
    /// <param name="Results">What each further choice brings.</param>
    public sealed record WaitingEvent(int Cell, int Event, int[] Results);

    public int X { get; private set; } = LatticeMap.Start.X;
    public int Y { get; private set; } = LatticeMap.Start.Y;

    /// <summary>The cells that the player has uncovered, besides those that are open from the start.</summary>
    public HashSet<int> Uncovered { get; } = [];

    /// <summary>The cells that the wagon has driven over, which cost nothing any more.</summary>
    public HashSet<int> Passed { get; } = [];

    /// <summary>When castles were taken, chests opened, monsters beaten and landmarks visited last.</summary>
    public Dictionary<int, Taking> Taken { get; } = [];

    public List<WaitingEvent> Waiting { get; } = [];

    /// <summary>Percent that the player's power gains on the map until <see cref="BuffEnd"/>.</summary>
    public int Buff { get; private set; }

    /// <summary>Unix seconds.</summary>
    public long BuffEnd { get; private set; }

    /// <summary>The day of the last siege token.</summary>
    public DateOnly TokenOn { get; private set; }

    static LatticeMap Map => Tables.Continent;

    long Now => Player.Now.ToUnixTimeSeconds();

    /// <summary>The castles, chests or monsters that the player has seen.</summary>
    public IEnumerable<LatticeMapData> Seen(LatticeMapType type) =>
        Map.Things.Where(thing => thing.latticeMapType == type && (thing.isMain || IsOpen(thing.GetPos())));

    /// <summary>Unix seconds; 0 if it never was.</summary>
    public long TakenAt(LatticeMapData thing) => Taken.GetValueOrDefault(thing.id)?.At ?? 0;

    /// <summary>What the player's castles of a type make in an hour, for the building of that type.</summary>
    public int HourlyYield(MainSystemType type) => Map.HeldCastles(type, castle => TakenAt(castle) > 0).Sum(static castle => castle.Yield.PerHour);

    /// <summary>Drives along a way.</summary>
    /// <param name="way">Begins with the cell on which the wagon stands. Each next one shares a side with it and was uncovered before.</param>
    /// <returns>What has happened on the way.</returns>
    public List<Happening> Move(GridPos[] way)
    {
        Refuse.Unless(way.Length > 1 && way[0] == new GridPos(X, Y), "推车不在那里");
        foreach (var (from, to) in way.Zip(way.Skip(1)))
            Refuse.Unless(IsOpen(to) && Math.Abs(from.X - to.X) + Math.Abs(from.Y - to.Y) == 1 && Map.CanEnter(to, way[0], IsThere), "走不到那里");
        var priced = PriceOf(way);
        Player.Inventory.Pay(ExpeditionStamina.Item, priced.Price);
        Uncovered.UnionWith(priced.Uncovered.Select(Map.IdOf));
        Passed.UnionWith(way.Select(Map.IdOf));
        Stand(way[^1]);
        ChangedAt = Now;
        return Meet(way);
    }

    /// <summary>What a way costs, and what it uncovers.</summary>
    internal BigMapWay PriceOf(IReadOnlyList<GridPos> way) =>
        Map.Price(way, Tables.Parameters.Int("bigMap_moveAp"), Tables.Parameters.Int("bigMap_moveVision"), IsOpen, IsPassed);

    /// <summary>For developers: uncovers the map, takes all castles and beats all monsters but one, beside which the wagon then stands.</summary>
    /// <param name="but">The cell of the one that is left, or of a chest or landmark.</param>
    public void TakeAll(int but)
    {
        var left = Map.ById(but);
        Refuse.If(left is null, "那里什么也没有");
        Taken.Remove(but);
        Uncovered.UnionWith(Tables.Get("bigmap_plan").Select(static cell => cell.Id));
        foreach (var thing in Map.Things)
            if (thing != left && thing is { latticeMapType: LatticeMapType.Castle or LatticeMapType.Monster, isMain: false }) Clear(thing);
        Stand(left.Cells(margin: 1).First(cell => Map.CanEnter(cell, LatticeMap.Start, IsThere) && IsBeside(cell, left)));
    }

    /// <summary>Puts the wagon on a cell without a walk, for tests.</summary>
    internal void Stand(GridPos cell) => (X, Y) = cell;

    protected override void Begin() => Passed.Add(Map.IdOf(LatticeMap.Start));

    /// <summary>A new day brings a siege token, while the player has few.</summary>
    protected override void CatchUp()
    {
        if (TokenOn >= Player.Today || !Player.Get<Buildings>().HasGate) return;
        var days = TokenOn == default ? 1 : Player.Today.DayNumber - TokenOn.DayNumber;
        var missing = Tables.Parameters.Int("bigMap_gcl_max") - Player.Inventory.Count(ItemId.SiegeToken);
        TokenOn = Player.Today;
        Player.Inventory.Grant(ItemId.SiegeToken, Math.Clamp(missing, 0, days));
    }

    internal bool IsOpen(GridPos cell) => Map.OpenAtStart.Contains(cell) || Map.Contains(cell) && Uncovered.Contains(Map.IdOf(cell));

    bool IsPassed(GridPos cell) => Passed.Contains(Map.IdOf(cell));

    /// <summary>Whether a chest or monster was never taken, or has come back.</summary>
    internal bool IsThere(LatticeMapData thing) => TakenAt(thing) + thing.dataHt.GetVal("colddown", 0L) <= Now;
}
