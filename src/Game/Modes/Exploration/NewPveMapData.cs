using System.Collections;

namespace Keepfall.Game;

/// <summary>Where on the exploration's maps the player is, and what the server's record of that level means for the map.</summary>
public static partial class NewPveMapData
{
    /// <summary>The map, and its difficulty from 1 to 3.</summary>
    [OfPlayer] public static int MAP_ID = 1, LEVEL_ID = 1;

    /// <summary>Both as the key of the map's rows and of its file, such as 3_1.</summary>
    [OfPlayer] public static string LOAD_MAP_ID = "1_1";

    /// <summary>All levels, and the record of this one in it.</summary>
    [OfPlayer] public static Hashtable? SERVER_DATA_ALL, SERVER_DATA;

    /// <summary>Ids of the woken waystones.</summary>
    [OfPlayer] public static List<string> UNLOCK_GODS = [];

    /// <summary>The records of what was opened, and of the monsters that were beaten.</summary>
    [OfPlayer] public static List<Hashtable> UNLOCK_BOXES = [], UNLOCK_MONSTERS = [];

    /// <summary>Those of them that aren't on the map now.</summary>
    [OfPlayer] public static List<string> HIDDEN_BOX_ID = [], HIDDEN_MONSTER_ID = [];

    [OfPlayer] public static List<string> KILLED_MONSTER_ID = [];

    /// <summary>Ids of the star prizes that were taken.</summary>
    [OfPlayer] public static List<int> HAS_BOX = [];

    /// <summary>The stars of all monsters of this level.</summary>
    [OfPlayer] public static int HAS_STAR;

    /// <summary>Unix seconds at which the next thing comes back; -1 when nothing will.</summary>
    [OfPlayer] public static int minFlushTick = -1;

    /// <summary>By waystone, the points found in its region and all there are.</summary>
    [OfPlayer] public static Dictionary<string, (int Now, int Max)> GOD_RATE = [];

    /// <summary>When the idle chest began to fill.</summary>
    [OfPlayer] public static DateTime HOLD_ON_START_TIME;

    /// <summary>Cells that nobody can cross now, and those that never let anybody pass.</summary>
    [OfPlayer] public static HashSet<GridPos> OBSTACLES = [], OBSTACLES_WHIT_NOT_ITEM = [];

    /// <summary>Loads the record again if it is stale. The routine outlives the screen that asked for it.</summary>
    public static Routine FlushData() => ZUserData.instance!.StartRoutine(Load());

    public static bool CheckGridRange(GridPos pos) => PveMap.Instance is { } map && pos.IsWithin(map.mapMinPos, map.mapMaxPos);

    public static bool CanPass(GridPos pos) => CheckGridRange(pos) && !OBSTACLES.Contains(pos);

    public static bool GodUnlock(string godId) => UNLOCK_GODS.Contains(godId);

    /// <summary>What is explored of a region. One without points counts as a hundred.</summary>
    public static (int Now, int Max) RateOf(PveGod god) => GOD_RATE.GetValueOrDefault(god.id) is { Max: > 0 } rate ? rate : (0, 100);

    public static bool IsExplored(PveGod god)
    {
        var (now, max) = RateOf(god);
        return now == max;
    }

    /// <summary>The item with which merchants and treasures are paid.</summary>
    public static string GetPriceType(int type) => type switch
    {
        2 => "1000200",
        3 => "1000000",
        4 => "1000511",
        _ => "1000100",
    };

    static IEnumerator Load()
    {
        var player = ZUserData.instance!;
        while (!player.loadDataTaskComplete) yield return null;
        // The record of the stamina says which level the player is on.
        if (player.exploreTiLi is null) yield return player.GetExploreTiLi();
        var request = player.GetUserAllExploreMapData();
        yield return request;
        if (request.code != 0) yield break;
        ROUND_RANGE = GamePara.gameConfig.GetVal("pve_monster_shiye", 0);
        PLAYER_RANGE = GamePara.gameConfig.GetVal("pve_role_shiye", 0);
        Read((Hashtable)request.data!, PveMap.Open(LOAD_MAP_ID));
    }

    /// <summary>Takes over the server's record for the current level.</summary>
    public static void Read(Hashtable all, PveMap map)
    {
        SERVER_DATA_ALL = all;
        SERVER_DATA = all.GetValList<Hashtable>("level_tb_" + LEVEL_ID)?.Find(level => level.GetVal("map_id", 0) == MAP_ID);
        if (SERVER_DATA is null)
        {
            var problem = $"没有服务器数据, map_id:{MAP_ID}, level_id:{LEVEL_ID}";
            ZUITool.instance?.DialogOpen(problem);
            Log.Error(problem);
            return;
        }
        UNLOCK_GODS = SERVER_DATA.GetValList<string>("unlock_stone") ?? [];
        UNLOCK_BOXES = SERVER_DATA.GetValList<Hashtable>("unlock_box") ?? [];
        UNLOCK_MONSTERS = SERVER_DATA.GetValList<Hashtable>("unlock_monster") ?? [];
        HAS_BOX = [.. ZMethodTool.Split(SERVER_DATA.GetVal("star_box", ""), '|', 0)];
        HAS_STAR = UNLOCK_MONSTERS.Sum(static monster => monster.GetVal("star_num", 0));
        KILLED_MONSTER_ID = UNLOCK_MONSTERS.ConvertAll(IdOf);

        var (now, before) = ((int)GamePara.GetServerTimeTick(), minFlushTick);
        minFlushTick = -1;
        HIDDEN_BOX_ID = [.. UNLOCK_BOXES.Where(box => IsHiddenBox(box, map, now, before)).Select(IdOf)];
        HIDDEN_MONSTER_ID = [.. UNLOCK_MONSTERS.Where(monster => IsHiddenMonster(monster, map, now, before)).Select(IdOf)];
        GOD_RATE = map.gods.ToDictionary(static god => god.id, god => RateOf(god, map));
        FindWhatIsLeft(map);
        InitFog(map);
    }

    static string IdOf(Hashtable record) => record.GetVal("id", "");

    /// <summary>Whether an opened thing is gone. What comes back stands in its waystone's "special_box".</summary>
    static bool IsHiddenBox(Hashtable box, PveMap map, int now, int before)
    {
        var time = box.GetVal("time", 0);
        var waits = IsAway(box, time, now, before);
        if (time == 0 || waits || map.GetAsset(IdOf(box)) is not { } asset) return true;
        return GamePara.special_box.GetValueOrDefault(asset.godId) is { } returning && !returning.Contains(asset.id);
    }

    /// <summary>Whether a beaten monster is gone. It comes back until it has all stars, or for ever if it stands in its waystone's "special_monster".</summary>
    static bool IsHiddenMonster(Hashtable beaten, PveMap map, int now, int before)
    {
        if (map.GetMonster(IdOf(beaten)) is not { } monster) return true;
        if (IsAway(beaten, beaten.GetVal("time", 0), now, before)) return true;
        return beaten.GetVal("star_num", 0) >= MostStars
            && GamePara.special_monster.GetValueOrDefault(monster.godId) is { } returning && !returning.Contains(monster.id);
    }

    /// <summary>Whether its time hasn't come yet. Marks what has just come back, for its animation.</summary>
    static bool IsAway(Hashtable record, int time, int now, int before)
    {
        record["isPlayFlushAnima"] = time == before;
        if (time <= 0 || now >= time) return false;
        if (minFlushTick == -1 || time < minFlushTick) minFlushTick = time;
        return true;
    }

    static (int Now, int Max) RateOf(PveGod god, PveMap map)
    {
        var finds = map.FindsOf(god).ToList();
        var all = finds.Sum(static find => find.godRate);
        return GodUnlock(god.id) ? (all, all) : (finds.Where(IsFound).Sum(static find => find.godRate), all);

        static bool IsFound(PveFind find) => (find is PveMonster ? KILLED_MONSTER_ID : HIDDEN_BOX_ID).Contains(find.id);
    }

    static void FindWhatIsLeft(PveMap map)
    {
        map.notDefeatMonsters = [.. map.monsters.Where(monster => !KILLED_MONSTER_ID.Contains(monster.id)).OrderBy(NumberOf)];
        map.lockGods = [.. map.gods.Where(god => !GodUnlock(god.id)).OrderBy(static god => god.Number)];
        map.notCollectAssets = [.. map.assets.Where(asset => asset.id != PveAsset.Prism && !HIDDEN_BOX_ID.Contains(asset.id)).OrderBy(NumberOf)];
        OBSTACLES_WHIT_NOT_ITEM = [.. map.obstacles];
        OBSTACLES = [.. map.obstacles];
        foreach (var item in (IEnumerable<PveItemBase>)[.. map.notDefeatMonsters, .. map.lockGods, .. map.notCollectAssets])
            OBSTACLES.UnionWith(item.GetGridPosList());

        static int NumberOf(PveItemBase item) => item.id.GetStrVal(0);
    }
}
