namespace Keepfall.Game;

/// <summary>The mist: which cells the player has uncovered. Only this device keeps it.</summary>
public static partial class NewPveMapData
{
    /// <summary>The stars of one monster.</summary>
    const int MostStars = 3;

    /// <summary>From this share on, the whole map is clear.</summary>
    const float WholeMap = .9999f;

    /// <summary>Uncovered cells, from the lower left one. The first is what the device keeps, the second what this load has been through.</summary>
    [OfPlayer] public static bool[,] UNLOCK_FOG = new bool[0, 0], UNLOCK_POS = new bool[0, 0];

    /// <summary>Things whose surroundings are still covered.</summary>
    [OfPlayer] public static List<PveItemBase> LOCK_FOG_ITEM = [];

    /// <summary>How many cells round a thing and round the hero are uncovered.</summary>
    public static int ROUND_RANGE, PLAYER_RANGE;

    static string FogKey => $"{LOAD_MAP_ID}|{ZUserData.instance?.userId}";

    public static bool GetUnlockPos(GridPos pos)
    {
        var (x, y) = PveMap.Instance!.PosToLowLeft(pos);
        return UNLOCK_POS[x, y];
    }

    public static void GetUnlockFog()
    {
        var saved = Settings.Text(FogKey);
        if (saved.Length > 0) saved.StringToBoolArray(UNLOCK_FOG);
    }

    public static void SaveUnlockFog()
    {
        var fog = UNLOCK_FOG.BoolArrayToString();
        if (fog == Settings.Text(FogKey)) return;
        Settings.Set(FogKey, fog);
        Settings.Save();
    }

    /// <summary>Forgets what the device knows of this level.</summary>
    public static void ClearFogCatch()
    {
        Settings.Set(FogKey, "");
        Settings.Save();
    }

    public static void UnlockFogPos(GridPos pos)
    {
        if (!CheckGridRange(pos) || GetUnlockPos(pos)) return;
        var (x, y) = PveMap.Instance!.PosToLowLeft(pos);
        UNLOCK_POS[x, y] = UNLOCK_FOG[x, y] = true;
        if (LOCK_FOG_ITEM.Find(item => Array.IndexOf(item.GetGridPosList(), pos) >= 0) is { } found) UnlockFogBaseItem(found);
    }

    /// <summary>Uncovers the cells that lie at most so many steps away.</summary>
    public static void UnlockFogPosRange(GridPos pos, int range)
    {
        for (var x = -range; x <= range; x++)
            for (var y = Math.Abs(x) - range; y <= range - Math.Abs(x); y++)
                UnlockFogPos(pos + new GridPos(x, y));
    }

    public static void UnlockFogBaseItem(PveItemBase item)
    {
        LOCK_FOG_ITEM.Remove(item);
        foreach (var cell in item.GetGridPosList()) UnlockFogPosRange(cell, ROUND_RANGE);
    }

    /// <summary>Whether a thing lies so deep under the mist that nothing of it shows.</summary>
    public static bool IsHidden(PveItemBase item)
    {
        // Cells over which the mist thins out.
        const int Edge = 2;
        if (!LOCK_FOG_ITEM.Contains(item)) return false;
        foreach (var cell in item.GetGridPosList())
            for (var x = -Edge; x <= Edge; x++)
                for (var y = -Edge; y <= Edge; y++)
                {
                    var near = cell + new GridPos(x, y);
                    if (CheckGridRange(near) && GetUnlockPos(near)) return false;
                }
        return true;
    }

    public static void UnlockFogPlayerPos(GridPos pos) => UnlockFogPosRange(pos, PLAYER_RANGE);

    /// <summary>Uncovers a waystone's region, but for its uppermost row.</summary>
    public static void UnlockFogGodRange(string godId)
    {
        if (PveMap.Instance?.GetGod(godId) is not { } god) return;
        for (var x = god.rangeMin.X; x <= god.rangeMax.X; x++)
            for (var y = god.rangeMin.Y; y < god.rangeMax.Y; y++)
                UnlockFogPos(new(x, y));
    }

    static void InitFog(PveMap map)
    {
        UNLOCK_FOG = new bool[map.gridCount.X, map.gridCount.Y];
        UNLOCK_POS = new bool[map.gridCount.X, map.gridCount.Y];
        LOCK_FOG_ITEM = [.. map.Items];
        var isWhole = SERVER_DATA.GetVal("unlock_num", 0f) >= WholeMap;
        if (!isWhole) GetUnlockFog();
        for (var x = map.mapMinPos.X; x <= map.mapMaxPos.X; x++)
            for (var y = map.mapMinPos.Y; y <= map.mapMaxPos.Y; y++)
                if (isWhole || UNLOCK_FOG[x - map.mapMinPos.X, y - map.mapMinPos.Y])
                    UnlockFogPos(new(x, y));
        if (isWhole) return;
        foreach (var god in UNLOCK_GODS) UnlockFogGodRange(god);
        foreach (var id in KILLED_MONSTER_ID) Uncover(map.GetMonster(id), "monster", id);
        foreach (var box in UNLOCK_BOXES) Uncover(map.GetAsset(IdOf(box)), "asset", IdOf(box));

        static void Uncover(PveItemBase? item, string kind, string id)
        {
            if (item is null) Log.Error($"{kind} id 不存在:{id}");
            else UnlockFogBaseItem(item);
        }
    }
}
