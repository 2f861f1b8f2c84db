using System.Collections;
using static Keepfall.Game.CastleFault.Rule;
using Grid = System.Collections.Generic.Dictionary<(int X, int Y), (Keepfall.Game.PartShape Shape, Keepfall.Game.CellKind Kind, int Entry)>;

namespace Keepfall.Game;

/// <summary>The rules for a legal castle: grid, overlap, support and cost. The editor, the server, the content build and fights share them.</summary>
/// <param name="Parts">By part id.</param>
public sealed record CastleRules(IReadOnlyDictionary<int, PartShape> Parts)
{
    public const int StandardColumns = 8;

    /// <summary>The base takes the lowest rows of the rear columns: nothing is built there, and it carries what stands on it.</summary>
    public const int BaseColumns = 5, BaseRows = 2;

    public int Columns { get; init; } = StandardColumns;

    public int Rows { get; init; } = int.MaxValue;

    public bool HasBase { get; init; } = true;

    public int MaxCost { get; init; } = int.MaxValue;

    /// <summary>Without limits of height and cost.</summary>
    /// <param name="parts">The rows of "castle_parts".</param>
    public static CastleRules Of(IEnumerable<Hashtable> parts) => new(parts.Select(PartShape.FromRow).ToDictionary(part => part.Id));

    /// <summary>With the height and the cost that a castle level allows.</summary>
    /// <param name="levels">The rows of "castle_level".</param>
    public CastleRules AtLevel(int level, IEnumerable<Hashtable> levels)
    {
        var reached = levels.Where(row => row.GetVal("level", 0) <= level).ToArray();
        return this with
        {
            Rows = reached.Sum(row => row.GetVal("areaadd", 0)),
            MaxCost = reached.MaxBy(row => row.GetVal("level", 0)).GetVal("maxcost", 0),
        };
    }

    /// <summary>Whether parts may be built in the cell.</summary>
    public bool IsOpen(int x, int y) => x >= 0 && x < Columns && y >= 0 && y < Rows && !(HasBase && x < BaseColumns && y < BaseRows);

    /// <summary>Parts and extensions alike: each further copy of an id costs its next price.</summary>
    public int Cost(IEnumerable<PlacedPart> layout) =>
        layout.SelectMany(ShapesOf).CountBy(shape => shape).Sum(copies => Enumerable.Range(0, copies.Value).Sum(copies.Key.Price));

    public bool IsLegal(IReadOnlyList<PlacedPart> layout) => Check(layout).Count == 0;

    /// <summary>Every rule that the layout breaks; none for a legal castle.</summary>
    public List<CastleFault> Check(IReadOnlyList<PlacedPart> layout)
    {
        List<CastleFault> faults = [];
        Grid grid = [];
        var placed = Place(layout, grid, faults);
        foreach (var (part, entry) in placed)
            if (!IsCarried(part, entry, grid)) faults.Add(new(Unsupported, part));

        Dictionary<int, int> copies = [];
        var (cost, legends) = (0L, 0);
        foreach (var (part, _) in placed)
        {
            foreach (var shape in ShapesOf(part))
            {
                var withinLimit = cost <= MaxCost;
                cost += shape.Price(copies.GetValueOrDefault(shape.Id));
                copies[shape.Id] = copies.GetValueOrDefault(shape.Id) + 1;
                if (withinLimit && cost > MaxCost) faults.Add(new(TooExpensive, part));
                if (shape.IsLegend && ++legends > 1) faults.Add(new(SecondLegend, part));
            }
        }
        return faults;
    }

    /// <summary>The parts that have free cells and a wall if they need one, walls before what hangs on them. Support and cost aren't checked.</summary>
    /// <param name="faults">Gets one entry for each part or extension that is left out.</param>
    public List<PlacedPart> Buildable(IReadOnlyList<PlacedPart> layout, List<CastleFault> faults) =>
        [.. Place(layout, [], faults).Select(placed => placed.Part)];

    List<(PlacedPart Part, int Entry)> Place(IReadOnlyList<PlacedPart> layout, Grid grid, List<CastleFault> faults)
    {
        List<(PlacedPart, int)> placed = [];
        HashSet<(int X, int Y)> mounted = [];
        foreach (var (entry, part) in layout.Index().OrderBy(entry => BuildStage(entry.Item)))
        {
            if (Misfit(part, grid, mounted) is { } broken)
            {
                faults.Add(new(broken, part));
                continue;
            }
            var shape = Parts[part.Id];
            foreach (var (dx, dy, kind) in shape.Cells)
            {
                if (kind == CellKind.Mounted) mounted.Add((part.X + dx, part.Y + dy));
                else if (kind != CellKind.Free) grid[(part.X + dx, part.Y + dy)] = (shape, kind, entry);
            }
            var extensionFits = !part.HasExt || shape.IsHost && Parts.GetValueOrDefault(part.Ext) is { Type: PartShape.PartType.Extension };
            if (!extensionFits) faults.Add(new(BadExtension, part));
            placed.Add((extensionFits ? part : part with { Ext = PlacedPart.NoExtension }, entry));
        }
        return placed;
    }

    /// <summary>0 for what stands by itself, 1 for what leans on a wall, 2 for what hangs on one.</summary>
    int BuildStage(PlacedPart part) => Parts.GetValueOrDefault(part.Id)?.Cells
        .Max(cell => cell.Kind switch { CellKind.Mounted => 2, CellKind.LeansLeft or CellKind.LeansRight => 1, _ => 0 }) ?? 0;

    CastleFault.Rule? Misfit(PlacedPart part, Grid grid, HashSet<(int X, int Y)> mounted)
    {
        if (!Parts.TryGetValue(part.Id, out var shape)) return UnknownPart;
        if (shape.Type == PartShape.PartType.Extension) return BadExtension;
        foreach (var (dx, dy, kind) in shape.Cells)
        {
            var (x, y) = (part.X + dx, part.Y + dy);
            if (!IsOpen(x, y)) return OutsideGrid;
            if (kind == CellKind.Free) continue;
            if (kind == CellKind.Mounted ? mounted.Contains((x, y)) : grid.ContainsKey((x, y))) return Overlaps;
            if (WallColumn(x, kind) is { } column && !(grid.TryGetValue((column, y), out var wall) && IsSolid(wall.Kind) && wall.Shape.Holds)) return NoWall;
        }
        return null;
    }

    /// <summary>A part that falls rests on the ground, the base or another part's solid cell below one of its load-bearing columns.</summary>
    bool IsCarried(PlacedPart part, int entry, Grid grid)
    {
        var shape = Parts[part.Id];
        if (!shape.Falls) return true;
        foreach (var (dx, _, kind) in shape.Cells)
        {
            if (!BearsLoad(dx, kind)) continue;
            var (x, y) = (part.X + dx, part.Y - 1);
            if (!IsOpen(x, y) || grid.TryGetValue((x, y), out var below) && below.Entry != entry && IsSolid(below.Kind)) return true;
        }
        return false;
    }

    IEnumerable<PartShape> ShapesOf(PlacedPart part) => new[] { part.Id, part.Ext }.Where(Parts.ContainsKey).Select(id => Parts[id]);

    /// <summary>The column of the wall that a cell hangs or leans on, if it needs one.</summary>
    internal static int? WallColumn(int x, CellKind kind) =>
        kind switch { CellKind.Mounted => x, CellKind.LeansRight => x + 1, CellKind.LeansLeft => x - 1, _ => null };

    internal static bool BearsLoad(int dx, CellKind kind) => dx == 0 || kind is CellKind.Wall or CellKind.Top;

    internal static bool IsSolid(CellKind kind) => kind is CellKind.Wall or CellKind.LeansLeft or CellKind.LeansRight;
}
