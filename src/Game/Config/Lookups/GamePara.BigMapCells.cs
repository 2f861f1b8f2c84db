using System.Collections;

namespace Keepfall.Game;

/// <summary>The expedition's map, as <see cref="BigMapCells"/> joins it from its tables.</summary>
public static partial class GamePara
{
    /// <summary>All cells by id, and by place.</summary>
    public static Dictionary<int, Hashtable> bigmap_goodsHts;
    public static Dictionary<GridPos, Hashtable> bigmap_latticeHts;

    // What stands on the map, by the id of its upper left cell.
    public static Dictionary<int, Hashtable> bigmap_castleHts;
    public static Dictionary<int, Hashtable> bigmap_monsterHts;
    public static Dictionary<int, Hashtable> bigmap_boxHts;
    public static Dictionary<int, Hashtable> bigmap_obstaclesHts;
    public static Dictionary<int, Hashtable> bigmap_decorateHts;

    /// <summary>What stands where, with the rules for driving over it.</summary>
    public static LatticeMap bigmap_lattices;

    public static void InitBigmapHtData()
    {
        var cells = new BigMapCells(bigmap_PlanHts, bigmap_goodsHts_source, bigmap_castleHts_source, bigmap_monsterHts_source, bigmap_boxHts_source);
        bigmap_goodsHts = cells.Goods;
        bigmap_latticeHts = cells.Lattice;
        bigmap_castleHts = cells.Things[LatticeMapType.Castle];
        bigmap_monsterHts = cells.Things[LatticeMapType.Monster];
        bigmap_boxHts = cells.Things[LatticeMapType.Box];
        bigmap_obstaclesHts = cells.Things[LatticeMapType.Obstacles];
        bigmap_decorateHts = cells.Things[LatticeMapType.Decorate];
        bigmap_lattices = new(cells, static type => type == LatticeMapType.Castle ? bigmap_castle_fight_type : bigmap_monster_fight_type);
    }

    /// <summary>A castle by the id of its upper left cell.</summary>
    public static Hashtable? GetBigMapCastleDataById(int id, bool canNull = false) =>
        bigmap_castleHts.GetValueOrDefault(id) ?? (canNull ? null : throw new KeyNotFoundException("未获取 bigmap_castleHts"));
}
