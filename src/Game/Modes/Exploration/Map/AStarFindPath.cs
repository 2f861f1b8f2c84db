namespace Keepfall.Game;

/// <summary>
/// Finds ways over the cells of a map, in steps up, down, left and right. A search uses the memory of the last one, so only one runs at a time.
/// </summary>
public static class AStarFindPath
{
    const int MostSteps = 10000;

    /// <summary>The estimate for a cell that is crossed only if there is no other way.</summary>
    const int Avoided = 1000;

    /// <summary>The steps from a cell to its neighbours, in the order in which they are tried.</summary>
    public static readonly GridPos[] CONNECTED_DIRECTED = [new(0, 1), new(0, -1), new(-1, 0), new(1, 0)];

    static readonly List<GridPos> OPEN_LIST = [];
    static readonly Dictionary<GridPos, PosInfo> POS_LIST = [];
    static readonly VPool<PosInfo> INFO_POOL = new(static () => new());

    /// <summary>
    /// The way from one cell to another with both of them, or null if there is none. It lies within the bounds, which belong to it.
    /// </summary>
    /// <param name="obstacles">Cells that can't be crossed. The way may begin on one.</param>
    /// <param name="obstacles2">Cells that are only crossed if there is no other way.</param>
    public static List<GridPos>? GetPath(
        GridPos startPos, GridPos target, GridPos minPos, GridPos maxPos, HashSet<GridPos> obstacles, HashSet<GridPos>? obstacles2 = null)
    {
        if (!CanPass(startPos) || !CanPass(target)) return null;
        foreach (var info in POS_LIST.Values) INFO_POOL.Release(info);
        OPEN_LIST.Clear();
        POS_LIST.Clear();
        Reach(startPos, startPos, 0, GetLen(startPos, target));
        for (var i = 0; i <= MostSteps; i++)
        {
            var now = GetMinFPos(out var info);
            OPEN_LIST.Remove(now);
            info!.closed = true;
            foreach (var step in CONNECTED_DIRECTED)
            {
                var next = now + step;
                if (!CanPass(next)) continue;
                if (!POS_LIST.TryGetValue(next, out var known))
                {
                    Reach(next, now, info.G + 1, obstacles2?.Contains(next) == true ? Avoided : GetLen(next, target));
                    if (next == target) return ReadBack(startPos, target);
                }
                else if (!known.closed && info.G + 1 < known.G)
                {
                    known.G = info.G + 1;
                    known.parent = now;
                }
            }
            if (OPEN_LIST.Count == 0) return null;
        }
        throw new InvalidOperationException("超出最大计算次数!!!");

        bool CanPass(GridPos pos) => pos.IsWithin(minPos, maxPos) && (pos == startPos || !obstacles.Contains(pos));
    }

    /// <summary>The steps from a cell to another, those down and left counted as negative. So the search prefers to go up and right first.</summary>
    public static int GetLen(GridPos nowPos, GridPos target) => target.X - nowPos.X + target.Y - nowPos.Y;

    static GridPos GetMinFPos(out PosInfo? info)
    {
        GridPos best = default;
        info = null;
        foreach (var pos in OPEN_LIST)
        {
            var candidate = POS_LIST[pos];
            if (info is null || candidate.F < info.F) (best, info) = (pos, candidate);
        }
        return best;
    }

    static void Reach(GridPos pos, GridPos from, int steps, int left)
    {
        var info = INFO_POOL.Get();
        (info.G, info.H, info.parent, info.closed) = (steps, left, from, false);
        POS_LIST[pos] = info;
        OPEN_LIST.Add(pos);
    }

    static List<GridPos> ReadBack(GridPos start, GridPos target)
    {
        List<GridPos> path = [target];
        while (path[^1] != start) path.Add(POS_LIST[path[^1]].parent);
        path.Reverse();
        return path;
    }

    /// <summary>What the search knows of a cell.</summary>
    sealed class PosInfo
    {
        /// <summary>Steps from the start, and the estimate for the rest.</summary>
        public int G, H;

        public GridPos parent;

        /// <summary>Its neighbours have been looked at.</summary>
        public bool closed;

        public int F => G + H;
    }
}
