using System.Collections;

namespace Keepfall.Game;

/// <summary>The exploration. Its records of stamina and of maps are loaded on demand.</summary>
public sealed partial class ZUserData
{
    /// <summary>The stars that a won fight reports, always the same.</summary>
    const int ReportedStars = 3;

    /// <summary>The prizes of the last fight on a map.</summary>
    [RunTime] public List<Prize> newPveResultPrize = [];

    /// <summary>The fight ends with a chest to open, whose picture has this number.</summary>
    [RunTime] public bool newPveResultShowBox;
    [RunTime] public string newPveResultShowBoxId = "";

    readonly LazyRecord exploreStamina = new(), exploreMaps = new();
    Routine? staminaExpiry;

    /// <summary>The last stamina record, which may be stale. It also has the player's position and the furthest map.</summary>
    public Hashtable? exploreTiLi
    {
        get => exploreStamina.Value;
        set => exploreStamina.Value = value;
    }

    /// <summary>Completes with a fresh stamina record.</summary>
    public QelRequest GetExploreTiLi() => exploreStamina.Get(nameof(GetExploreTiLi), () => FlushExploreTiLi());

    public QelRequest FlushExploreTiLi(Action? callback = null) =>
        exploreStamina.Track(Load("CheckExploreMapTiliBack", data => SetExploreStamina(Record(data)), callback, mask: true));

    public void ClearExploreTiLi() => exploreStamina.Expire();

    /// <summary>Throws unless the record is fresh. Wait for <see cref="GetExploreTiLi"/> first.</summary>
    public Hashtable GetExploreTiLiData() => exploreStamina.Fresh
        ?? throw new InvalidOperationException("不可以在数据刷新前或数据刷新的时候调用,需要调用的话可以用协程等GetExploreTiLi方法走完再调用该方法");

    public int GetExploreTiLiCatch() => GetExploreTiLiData().GetVal("tili", 0);

    /// <summary>Completes with a fresh record of all maps.</summary>
    public QelRequest GetUserAllExploreMapData() => exploreMaps.Get(nameof(GetUserAllExploreMapData), FlushExploreMapData);

    public QelRequest FlushExploreMapData() => exploreMaps.Track(Load("GetUserAllExploreMapData", mask: true, keep: data =>
    {
        cgpointStr = Ints(Record(data), "cgpoint_str", ',');
        exploreMaps.Value = Record(data);
    }));

    public void ClearExploreMapData()
    {
        exploreMaps.Expire();
        ClearExploreTiLi();
    }

    /// <summary>Claims the idle rewards.</summary>
    public QelRequest GetPVEOnHookReward(UiRect? trans, Action? callback = null) => Claim("GetExploreHoldOnPrize", [], trans, callback);

    public QelRequest GetExploreStarBoxPrize(int mapId, int levelId, int taskId, Action? callback = null) =>
        Claim("GetExploreStarBoxPrize", [mapId, levelId, taskId], null, callback);

    /// <summary>Reports a fight or a sweep on the current map.</summary>
    /// <param name="callback">Gets the prizes: an empty list after a loss, null after a win without prizes.</param>
    /// <param name="isWin">1 for a win.</param>
    public static QelRequest NewPveFightEnd(
        Action<List<Prize>?>? callback, int isWin, string monsterId, int boxCount, int fightTime, int isLong, int fightNumber, string lostHp)
    {
        object?[] args = [NewPveMapData.MAP_ID, NewPveMapData.LEVEL_ID, monsterId, isWin, ReportedStars, boxCount, fightTime, isLong, fightNumber, lostHp];
        return Ask("GetExploreFightMonsterPrize", args, answer => isWin == 1 ? Apply(RecordOrNone(answer)) : [], callback);

        static List<Prize>? Apply(Hashtable? answer)
        {
            var tables = Rows(answer?["monster_prize_tb"]);
            if (answer?["box_prize_tb"] is Hashtable boxes) tables.Add(boxes);
            return tables.Count == 0 ? null : [.. tables.SelectMany(static table => ZUITool.instance?.GetAllPrize(table) ?? [])];
        }
    }

    /// <summary>The Chinese numeral of a map, 1 to 20.</summary>
    public static string GetUserMapId(int map)
    {
        const string Digits = "一二三四五六七八九十";
        return map switch
        {
            >= 1 and <= 10 => $"{Digits[map - 1]}",
            > 10 and < 20 => $"十{Digits[map - 11]}",
            20 => "二十",
            _ => "一",
        };
    }

    void SetExploreStamina(Hashtable record)
    {
        record["update_time"] = GamePara.GetServerTime();
        exploreTiLi = record;
        NewPveMapData.MAP_ID = record.GetVal("map_id", 0);
        NewPveMapData.LEVEL_ID = record.GetVal("level_id", 0);
        NewPveMapData.LOAD_MAP_ID = $"{NewPveMapData.MAP_ID}_{NewPveMapData.LEVEL_ID}";
        StopRoutine(staminaExpiry);
        if (record.GetVal("tili", 0) < GamePara.gameConfig.GetVal("pve_tili", 0)) staminaExpiry = StartRoutine(ExpireAtNextPoint());

        IEnumerator ExpireAtNextPoint()
        {
            yield return new WaitSeconds(record.GetVal("left_time", 0));
            ClearExploreTiLi();
        }
    }
}
