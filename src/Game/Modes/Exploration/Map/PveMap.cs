using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// A map of the exploration: cells with monsters, waystones (gods) and assets on them. A cell's position counts from the middle one; an anchored position
/// is in pixels from the middle of the map.
/// </summary>
[Authored]
public sealed class PveMap
{
    /// <summary>The map that the player is on.</summary>
    public static PveMap? Instance { get; set; }

    public string bgPath = "";

    /// <summary>Pixels of a cell.</summary>
    public GridPos gridSize;

    public GridPos gridCount;

    /// <summary>Where a hero begins.</summary>
    public GridPos start;

    public List<PveMonster> monsters = [];
    public List<PveAsset> assets = [];
    public List<PveGod> gods = [];

    /// <summary>Cells that never let anybody pass.</summary>
    public List<GridPos> obstacles = [];
    public List<PveOrnament> ornaments = [];

    /// <summary>What is left to do, the lowest id first.</summary>
    [RunTime] public List<PveMonster> notDefeatMonsters = [];
    [RunTime] public List<PveAsset> notCollectAssets = [];
    [RunTime] public List<PveGod> lockGods = [];

    [RunTime] public Sprite? bgSp;

    /// <summary>The lowest and the highest cell.</summary>
    public GridPos mapMinPos => new(-(gridCount.X - 1) / 2, -(gridCount.Y - 1) / 2);

    public GridPos mapMaxPos => gridCount / 2;

    /// <summary>Monsters, assets and waystones.</summary>
    public IEnumerable<PveItemBase> Items => [.. gods, .. monsters, .. assets];

    /// <summary>The monsters and assets that count for a waystone.</summary>
    public IEnumerable<PveFind> FindsOf(PveGod god) => ((IEnumerable<PveFind>)[.. monsters, .. assets]).Where(find => find.godId == god.id);

    /// <summary>Makes the map of a level, such as 3_1, the one that the player is on.</summary>
    public static PveMap Open(string level)
    {
        Instance = Assets.Load<PveMapSo>("newpve", "map", level).map;
        Instance.LoadSprite();
        return Instance;
    }

    public void LoadSprite() => bgSp = Assets.Load<Sprite>("newpve", "bg", Path.GetFileNameWithoutExtension(bgPath));

    public Vector2 GetBgSize() => (Vector2)gridSize * gridCount;

    /// <summary>Half a cell on each axis with an even count, since the middle lies between two cells there.</summary>
    public static Vector2 GetCenterGridAnchoredPos(GridPos count, GridPos size) => new(count.X % 2 == 0 ? size.X / 2 : 0, count.Y % 2 == 0 ? size.Y / 2 : 0);

    /// <summary>The middle of one cell.</summary>
    public Vector2 GetAnchoredPos(GridPos pos) => GetAnchoredPos(pos, new GridPos(1, 1));

    /// <summary>The middle of the cells that an item there covers.</summary>
    public Vector2 GetAnchoredPos(GridPos pos, GridPos modelGridCount) =>
        (Vector2)pos * gridSize - GetCenterGridAnchoredPos(gridCount, gridSize) - GetCenterGridAnchoredPos(modelGridCount, gridSize);

    public Vector2 GetAnchoredPos(GridPos pos, PveModel model) => GetAnchoredPos(pos, model.gridCount);

    public GridPos GetGridPosPos(Vector2 anchoredPos) => GetGridPosPos(anchoredPos, new GridPos(1, 1));

    /// <summary>The inverse of <see cref="GetAnchoredPos(GridPos, GridPos)"/>, for the nearest cell.</summary>
    public GridPos GetGridPosPos(Vector2 anchoredPos, GridPos modelGridCount)
    {
        var at = (anchoredPos + GetCenterGridAnchoredPos(gridCount, gridSize) + GetCenterGridAnchoredPos(modelGridCount, gridSize)) / gridSize;
        return new((int)MathF.Round(at.X), (int)MathF.Round(at.Y));
    }

    /// <summary>The cell counted from the lower left one.</summary>
    public GridPos PosToLowLeft(GridPos pos) => pos - mapMinPos;

    /// <summary>All cells to which one can walk from another, with the steps to each.</summary>
    /// <param name="isGone">Whether a monster, an asset or a waystone no longer blocks its cells.</param>
    public Dictionary<GridPos, int> Reach(GridPos from, Predicate<PveItemBase> isGone)
    {
        HashSet<GridPos> blocked = [.. obstacles];
        foreach (var item in Items)
            if (item is not PveAsset { id: PveAsset.Prism } && !isGone(item)) blocked.UnionWith(item.GetGridPosList());
        Dictionary<GridPos, int> reached = new() { [from] = 0 };
        Queue<GridPos> edge = new(reached.Keys);
        while (edge.TryDequeue(out var now))
            foreach (var step in AStarFindPath.CONNECTED_DIRECTED)
            {
                var next = now + step;
                if (next.IsWithin(mapMinPos, mapMaxPos) && !blocked.Contains(next) && reached.TryAdd(next, reached[now] + 1)) edge.Enqueue(next);
            }
        return reached;
    }

    /// <summary>Whether a cell always lies under the region's panel, at the upper left: the view ends with the map.</summary>
    public bool IsCovered(GridPos cell) => cell.X < mapMinPos.X + 3 && cell.Y > mapMaxPos.Y - 3;

    /// <summary>The cells in view with nothing on them that are neither a gap which one has to pass nor next to one.</summary>
    public IEnumerable<GridPos> Clearings()
    {
        HashSet<GridPos> taken = [.. obstacles, .. Items.SelectMany(static item => item.GetGridPosList())];
        var free = (
            from x in Enumerable.Range(mapMinPos.X, gridCount.X)
            from y in Enumerable.Range(mapMinPos.Y, gridCount.Y)
            let cell = new GridPos(x, y)
            where !taken.Contains(cell)
            select cell).ToHashSet();
        var gaps = free.Where(cell => IsShut(cell, new(1, 0)) || IsShut(cell, new(0, 1))).ToHashSet();
        return free.Where(cell => !IsCovered(cell) && !gaps.Contains(cell)
            && !Array.Exists(AStarFindPath.CONNECTED_DIRECTED, step => gaps.Contains(cell + step)));

        bool IsShut(GridPos cell, GridPos side) => !free.Contains(cell + side) && !free.Contains(cell - side);
    }

    public PveAsset? GetAsset(string id) => assets.Find(asset => asset.id == id);

    public PveGod? GetGod(string id) => gods.Find(god => god.id == id);

    public PveMonster? GetMonster(string id) => monsters.Find(monster => monster.id == id);

    /// <summary>The waystone in whose region a cell lies. Where regions overlap, the first counts.</summary>
    public PveGod? GetCurrentGod(GridPos pos) => gods.Find(god => pos.IsWithin(god.rangeMin, god.rangeMax));

    public PveMonster? GetNotDefeatMasterMinId() => notDefeatMonsters.FirstOrDefault();

    public PveAsset? GetNotCollectAssetsMinId() => notCollectAssets.FirstOrDefault();

    public PveGod? GetLockGodMinId() => lockGods.FirstOrDefault();

    public PveAsset? GetCollectCudeAsset() => GetAsset(PveAsset.Prism);
}
