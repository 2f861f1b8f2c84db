using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The rows of the expedition's map: one for each cell, which has the ground and what stands on it. Something larger than a cell has its row at
/// its upper left cell; the other cells that it covers get a copy with their own ground.
/// </summary>
public sealed class BigMapCells
{
    /// <summary>The columns of the ground, each with its name in the plan.</summary>
    static readonly (string Column, string Plan)[] ground =
    [
        ("totlemapid", "id"), ("x", "x"), ("y", "y"), ("picture", "picture"), ("startforg", "startforg"), ("forgquality", "forgquality"), ("bigmap_ap", "ap"),
    ];

    readonly Dictionary<int, (LatticeMapType Type, Dictionary<int, Hashtable>? Rows)> kinds;

    /// <param name="plan">The cells. The other rows say what stands on a cell, by the cell's id, and what that is.</param>
    public BigMapCells(
        Dictionary<int, Hashtable> plan, Dictionary<int, Hashtable> goods,
        Dictionary<int, Hashtable> castles, Dictionary<int, Hashtable> monsters, Dictionary<int, Hashtable> boxes)
    {
        kinds = new()
        {
            [1] = (LatticeMapType.Castle, castles),
            [2] = (LatticeMapType.Monster, monsters),
            [3] = (LatticeMapType.Box, boxes),
            [4] = (LatticeMapType.Obstacles, null),
            [5] = (LatticeMapType.Decorate, null),
        };
        foreach (var (id, cell) in plan) AddCell(id, cell, goods.GetValueOrDefault(id));
        // Where two things overlap, the later kind wins.
        foreach (var kind in Things.Values)
            foreach (var thing in kind.Values) Spread(thing);
    }

    /// <summary>All cells by id.</summary>
    public Dictionary<int, Hashtable> Goods { get; } = [];

    public Dictionary<GridPos, Hashtable> Lattice { get; } = [];

    /// <summary>What stands on the map, by the id of its upper left cell.</summary>
    public Dictionary<LatticeMapType, Dictionary<int, Hashtable>> Things { get; } = new()
    {
        [LatticeMapType.Castle] = [],
        [LatticeMapType.Box] = [],
        [LatticeMapType.Monster] = [],
        [LatticeMapType.Obstacles] = [],
        [LatticeMapType.Decorate] = [],
    };

    void AddCell(int id, Hashtable plan, Hashtable? goods)
    {
        var (type, rows) = kinds.GetValueOrDefault(goods.GetVal("type", 0));
        if (type == LatticeMapType.Obstacles) goods!["type_id"] = -1;
        var row = rows is null ? plan : rows.GetValueOrDefault(goods.GetVal("type_id", 0));
        if (row is null)
        {
            Log.Error($"bigmap表的id({id})不存在对应的引用");
            return;
        }

        var cell = HashtableTool.HtClone(row);
        foreach (var (column, from) in ground) cell[column] = plan[from];
        cell["bigmap_reward"] = plan["reward"];
        cell["type"] = goods.GetVal("type", 0);
        cell["type_id"] = goods.GetVal("type_id", -1);
        cell["picture_goods"] = goods.GetVal("picture", "");
        cell["sizex"] = goods.GetVal("sizex", 1);
        cell["sizey"] = goods.GetVal("sizey", 1);
        cell["sourceid"] = id;
        cell["sourcex"] = plan["x"];
        cell["sourcey"] = plan["y"];
        Goods[id] = Lattice[Place(cell)] = cell;
        Things.GetValueOrDefault(type)?.Add(id, cell);
    }

    void Spread(Hashtable thing)
    {
        var start = Place(thing);
        for (var x = start.X; x < start.X + thing.GetVal("sizex", 0); x++)
            for (var y = start.Y; y < start.Y + thing.GetVal("sizey", 0); y++)
            {
                if (start == new GridPos(x, y)) continue;
                if (!Lattice.TryGetValue(new(x, y), out var cell))
                {
                    Log.Error($"bigmap_goods {thing["sourceid"]} covers {x},{y}, where the map has no cell");
                    continue;
                }
                var covered = HashtableTool.HtClone(thing);
                foreach (var (column, _) in ground) covered[column] = cell[column];
                covered["reward"] = cell["reward"];
                Lattice[new(x, y)] = covered;
            }
    }

    static GridPos Place(Hashtable cell) => new(cell.GetVal("x", 0), cell.GetVal("y", 0));
}
