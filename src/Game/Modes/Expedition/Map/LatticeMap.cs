namespace Keepfall.Game;

/// <summary>
/// What stands where on the expedition's map, and the rules for a way over it: what it uncovers and what it costs. Client and server share them.
/// Cells are counted from the upper left one, y downwards.
/// </summary>
public sealed class LatticeMap
{
    /// <summary>Where every player's wagon begins.</summary>
    public static readonly GridPos Start = new(13, 13);

    readonly Dictionary<GridPos, LatticeMapData> datas = [];
    readonly Dictionary<int, LatticeMapData> byId = [];
    readonly Dictionary<GridPos, int> ids = [];
    readonly HashSet<GridPos> openAtStart = [];

    /// <param name="hasFights">Whether attacks on castles, and on monsters, are real fights.</param>
    public LatticeMap(BigMapCells cells, Func<LatticeMapType, bool> hasFights)
    {
        foreach (var (cell, ground) in cells.Lattice)
        {
            (Width, Height) = (Math.Max(Width, cell.X + 1), Math.Max(Height, cell.Y + 1));
            ids[cell] = ground.GetVal("totlemapid", 0);
            if (ground.GetVal("startforg", 0) == 0) openAtStart.Add(cell);
        }
        foreach (var (type, rows) in cells.Things)
            foreach (var row in rows.Values)
            {
                var thing = new LatticeMapData(row, type, hasFights);
                datas[thing.GetPos()] = byId[thing.id] = thing;
                // Where two things overlap, the later one has the cells, but for the first cell of the other.
                foreach (var cell in thing.Cells())
                {
                    var isFree = datas.GetValueOrDefault(cell) is null or { sourceMapData: not null };
                    if (isFree && ids.TryGetValue(cell, out var id)) datas[cell] = new(id, cell, thing);
                }
            }
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>The castles, chests, monsters, obstacles and landmarks, each once.</summary>
    public IReadOnlyCollection<LatticeMapData> Things => byId.Values;

    /// <summary>The cells that every player sees from the beginning.</summary>
    public IReadOnlySet<GridPos> OpenAtStart => openAtStart;

    /// <summary>A cell's row in "bigmap_plan".</summary>
    public int IdOf(GridPos cell) => ids[cell];

    public bool Contains(GridPos cell) => cell.X >= 0 && cell.X < Width && cell.Y >= 0 && cell.Y < Height;

    /// <summary>What stands on a cell, or null.</summary>
    public LatticeMapData? At(GridPos cell) => datas.GetValueOrDefault(cell);

    /// <param name="id">Of the thing's upper left cell.</param>
    public LatticeMapData? ById(int id) => byId.GetValueOrDefault(id);

    /// <summary>The player's castles of a type, besides the main castle.</summary>
    public IEnumerable<LatticeMapData> HeldCastles(MainSystemType type, Func<LatticeMapData, bool> isHeld) =>
        Things.Where(
            thing => thing is { latticeMapType: LatticeMapType.Castle, isMain: false } && thing.dataHt.GetVal("castle_type", -1) == (int)type && isHeld(thing));

    /// <summary>The cells within so many steps, column by column.</summary>
    public IEnumerable<GridPos> Around(GridPos cell, int steps)
    {
        for (var x = cell.X - steps; x <= cell.X + steps; x++)
        {
            var rest = steps - Math.Abs(x - cell.X);
            for (var y = cell.Y - rest; y <= cell.Y + rest; y++)
                if (Contains(new(x, y))) yield return new(x, y);
        }
    }

    /// <summary>The cells that come into view from one; some more than once. Things are uncovered as a whole, castles with what surrounds them.</summary>
    public IEnumerable<GridPos> Uncovers(GridPos from, int vision)
    {
        foreach (var seen in Around(from, vision))
        {
            yield return seen;
            if (At(seen)?.Thing is not { latticeMapType: LatticeMapType.Castle or LatticeMapType.Box or LatticeMapType.Monster } thing) continue;
            foreach (var cell in thing.Cells(margin: thing.latticeMapType == LatticeMapType.Castle ? 1 : 0))
                if (Contains(cell)) yield return cell;
        }
    }

    /// <summary>Whether the wagon can drive onto an uncovered cell. What it stands in lets it out, as when a monster has come back there.</summary>
    public bool CanEnter(GridPos cell, GridPos from, Func<LatticeMapData, bool> isThere) =>
        At(cell)?.Thing is not { } thing || !thing.Blocks(isThere(thing)) || thing == At(from)?.Thing;

    /// <summary>What a way costs in stamina, and what it uncovers.</summary>
    /// <param name="way">Begins with the cell on which the wagon stands.</param>
    /// <param name="moveAp">The price of a cell that the wagon hasn't driven over yet.</param>
    public BigMapWay Price(IReadOnlyList<GridPos> way, int moveAp, int vision, Func<GridPos, bool> isOpen, Func<GridPos, bool> isPassed)
    {
        var priced = new BigMapWay([], []);
        if (way.Count > 0) priced.Costs[way[0]] = 0;
        foreach (var cell in way.Skip(1))
        {
            var cost = isPassed(cell) || priced.Costs.ContainsKey(cell) ? 0 : moveAp;
            foreach (var seen in Uncovers(cell, vision))
                if (!isOpen(seen) && priced.Uncovered.Add(seen)) cost += At(seen)?.unlockLatticeAp ?? 0;
            priced.Costs[cell] = priced.Costs.GetValueOrDefault(cell) + cost;
        }
        return priced;
    }
}
