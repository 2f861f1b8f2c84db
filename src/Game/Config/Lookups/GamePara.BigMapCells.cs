using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The large map with one row for each cell, which has the ground and what stands on it. Something larger than a cell has its row at its
/// top left cell; the other cells that it covers get a copy with their own ground.
/// </summary>
public static partial class GamePara
{
    /// <summary>All cells by id, and by place.</summary>
    public static Dictionary<int, Hashtable> bigmap_goodsHts;
    public static Dictionary<(int X, int Y), Hashtable> bigmap_latticeHts;

    // What stands on the map, by the id of its top left cell.
    public static Dictionary<int, Hashtable> bigmap_castleHts;
    public static Dictionary<int, Hashtable> bigmap_monsterHts;
    public static Dictionary<int, Hashtable> bigmap_boxHts;
    public static Dictionary<int, Hashtable> bigmap_obstaclesHts;
    public static Dictionary<int, Hashtable> bigmap_decorateHts;

    /// <summary>The columns of the ground, each with its name in the plan.</summary>
    static readonly (string Column, string Plan)[] ground =
    [
        ("totlemapid", "id"), ("x", "x"), ("y", "y"), ("picture", "picture"), ("startforg", "startforg"), ("forgquality", "forgquality"), ("bigmap_ap", "ap"),
    ];

    /// <summary>Builds the cells from the tables.</summary>
    public static void InitBigmapHtData()
    {
        bigmap_goodsHts = [];
        bigmap_latticeHts = [];
        bigmap_castleHts = [];
        bigmap_monsterHts = [];
        bigmap_boxHts = [];
        bigmap_obstaclesHts = [];
        bigmap_decorateHts = [];
        foreach (var (id, plan) in bigmap_PlanHts) AddCell(id, plan, bigmap_goodsHts_source.GetValueOrDefault(id));
        // Where two things overlap, the later kind wins.
        foreach (var kind in (Dictionary<int, Hashtable>[])[bigmap_castleHts, bigmap_boxHts, bigmap_monsterHts, bigmap_obstaclesHts, bigmap_decorateHts])
            foreach (var thing in kind.Values) Spread(thing);
    }

    /// <summary>A castle by the id of its top left cell.</summary>
    public static Hashtable? GetBigMapCastleDataById(int id, bool canNull = false) =>
        bigmap_castleHts.GetValueOrDefault(id) ?? (canNull ? null : throw new KeyNotFoundException("未获取 bigmap_castleHts"));

    static void AddCell(int id, Hashtable plan, Hashtable? goods)
    {
        const int Obstacle = 4;
        var type = goods.GetVal("type", 0);
        var (rows, kind) = type switch
        {
            1 => (bigmap_castleHts_source, bigmap_castleHts),
            2 => (bigmap_monsterHts_source, bigmap_monsterHts),
            3 => (bigmap_boxHts_source, bigmap_boxHts),
            Obstacle => (null, bigmap_obstaclesHts),
            5 => (null, bigmap_decorateHts),
            _ => ((Dictionary<int, Hashtable>?)null, (Dictionary<int, Hashtable>?)null),
        };
        if (type == Obstacle) goods!["type_id"] = -1;
        var row = rows is null ? plan : rows.GetValueOrDefault(goods.GetVal("type_id", 0)) ?? Missing($"bigmap表的id({id})不存在对应的引用");
        if (row is null) return;

        var cell = HashtableTool.HtClone(row);
        foreach (var (column, from) in ground) cell[column] = plan[from];
        cell["bigmap_reward"] = plan["reward"];
        cell["type"] = type;
        cell["type_id"] = goods.GetVal("type_id", -1);
        cell["picture_goods"] = goods.GetVal("picture", "");
        cell["sizex"] = goods.GetVal("sizex", 1);
        cell["sizey"] = goods.GetVal("sizey", 1);
        cell["sourceid"] = id;
        cell["sourcex"] = plan["x"];
        cell["sourcey"] = plan["y"];
        bigmap_goodsHts[id] = bigmap_latticeHts[Place(cell)] = cell;
        kind?.Add(id, cell);
    }

    static void Spread(Hashtable thing)
    {
        var (left, top) = Place(thing);
        for (var x = left; x < left + thing.GetVal("sizex", 0); x++)
            for (var y = top; y < top + thing.GetVal("sizey", 0); y++)
            {
                if ((x, y) == (left, top)) continue;
                if (!bigmap_latticeHts.TryGetValue((x, y), out var cell))
                {
                    Log.Error($"bigmap_goods {thing["sourceid"]} covers {x},{y}, where the map has no cell");
                    continue;
                }
                var covered = HashtableTool.HtClone(thing);
                foreach (var (column, _) in ground) covered[column] = cell[column];
                covered["reward"] = cell["reward"];
                bigmap_latticeHts[(x, y)] = covered;
            }
    }

    static (int X, int Y) Place(Hashtable cell) => (cell.GetVal("x", 0), cell.GetVal("y", 0));
}
