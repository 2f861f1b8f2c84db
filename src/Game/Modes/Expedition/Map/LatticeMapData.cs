using System.Collections;

namespace Keepfall.Game;

/// <summary>What stands on a cell of the expedition's map.</summary>
public sealed class LatticeMapData
{
    readonly Func<LatticeMapType, bool>? hasFights;

    /// <summary>Something that has its upper left cell here.</summary>
    /// <param name="row">The thing's row, joined with that of the cell.</param>
    internal LatticeMapData(Hashtable row, LatticeMapType type, Func<LatticeMapType, bool> hasFights)
    {
        this.hasFights = hasFights;
        dataHt = row;
        latticeMapType = type;
        id = row.GetVal("totlemapid", 0);
        latticeX = row.GetVal("x", 0);
        latticeY = row.GetVal("y", 0);
        sizeX = row.GetVal("sizex", 0);
        sizeY = row.GetVal("sizey", 0);
        pictureName = row.GetVal("picture_goods", "");
        isMain = row.GetVal("ismain", 0) == 1;
        ap = row.GetVal("ap", 0);
        unlockLatticeAp = row.GetVal("bigmap_ap", 0);
    }

    /// <summary>A further cell of something larger.</summary>
    internal LatticeMapData(int id, GridPos pos, LatticeMapData source)
    {
        dataHt = source.dataHt;
        this.id = id;
        (latticeX, latticeY) = pos;
        sourceMapData = source;
    }

    public LatticeMapType latticeMapType { get; }

    /// <summary>The cell's row in "bigmap_plan". The server names things by it.</summary>
    public int id { get; }

    public int latticeX { get; }
    public int latticeY { get; }

    /// <summary>In cells; 0 on the further cells of something larger.</summary>
    public int sizeX { get; }
    public int sizeY { get; }

    /// <summary>What an attack or opening costs: siege tokens for a castle, otherwise stamina.</summary>
    public int ap { get; }

    /// <summary>The stamina that it costs to uncover this cell.</summary>
    public int unlockLatticeAp { get; }

    public string pictureName { get; } = "";

    /// <summary>The player's own main castle.</summary>
    public bool isMain { get; }

    /// <summary>The larger thing that covers this cell, except on its first one.</summary>
    public LatticeMapData? sourceMapData { get; }

    public Hashtable dataHt { get; }

    /// <summary>What stands here: this, or the larger thing that covers the cell.</summary>
    public LatticeMapData Thing => sourceMapData ?? this;

    public GridPos GetPos() => new(latticeX, latticeY);

    /// <summary>An attack is a real fight, if both its kind and the thing itself have one. Otherwise power decides.</summary>
    public bool IsFought => hasFights?.Invoke(latticeMapType) == true && dataHt.GetVal("fight_type", 1) == 1;

    /// <summary>What a castle makes for whoever holds it.</summary>
    public CastleYield Yield => CastleYield.Parse(dataHt.GetVal("reward", ""));

    /// <summary>The cells that the thing covers, column by column.</summary>
    /// <param name="margin">Cells more on each side.</param>
    public IEnumerable<GridPos> Cells(int margin = 0)
    {
        for (var x = latticeX - margin; x < latticeX + sizeX + margin; x++)
            for (var y = latticeY - margin; y < latticeY + sizeY + margin; y++)
                yield return new(x, y);
    }

    /// <summary>Whether the wagon can't drive over it.</summary>
    /// <param name="isThere">For chests and monsters: not opened or beaten, or back again.</param>
    public bool Blocks(bool isThere) => latticeMapType switch
    {
        LatticeMapType.Castle or LatticeMapType.Obstacles => true,
        LatticeMapType.Box or LatticeMapType.Monster => isThere,
        _ => false,
    };

    public override string ToString() => $"格子id: {id}, 类型: {latticeMapType}, 数据: {HashtableTool.ToJson(dataHt, 0)}";
}
