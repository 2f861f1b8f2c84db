using System.Collections;

namespace Keepfall.Game;

/// <summary>The big map: the player's position, the cells without fog, the cells passed, and the state of castles, boxes and monsters.</summary>
public sealed partial class ZUserData
{
    Dictionary<int, BigMapServerData>? bigMapCastles, bigMapBoxs, bigMapMonsters;
    readonly HashSet<GridPos> bigMapPassPos = [], bigMapMaskUnlocks = [];
    GridPos bigMapCurrentPos = new(50, 50);

    /// <summary>Raised once for each cell that loses its fog.</summary>
    public event QelEvent? updateMapMasks;

    /// <summary>Raised with each cell that is passed for the first time.</summary>
    public event QelEvent<GridPos>? updatePassPos;

    /// <summary>Siege tokens. Taking a castle costs some.</summary>
    public int bigMap_gcl => userInfo.GetVal("role_special_fragments", 0);

    public bool BigMapInitData { get; private set; }

    /// <summary>The server's record of a castle, box or monster on the map.</summary>
    public sealed class BigMapServerData
    {
        /// <summary>Its row in "bigmap_goods".</summary>
        public int totleMapID;

        /// <summary>Unix seconds at which the castle was taken, the box opened or the monster defeated; 0 if it never was.</summary>
        public long serverTime;

        public Hashtable sourceData = [];

        /// <summary><see cref="serverTime"/> plus the cool-down, when a box or monster returns.</summary>
        public DateTime time { get; set; }
    }

    public QelRequest FlushBigMapDatas(Action? callback = null, bool mask = true) => Load("GetUserBigMapInfo", data => SetBigMap(Record(data)), callback, mask);

    public Dictionary<int, BigMapServerData>? GetBigMapCastles(bool canNull = false) => Fetched(bigMapCastles, canNull);

    public Dictionary<int, BigMapServerData>? GetBigMapBoxs(bool canNull = false) => Fetched(bigMapBoxs, canNull, NotFetched);

    public Dictionary<int, BigMapServerData>? GetBigMapMonsters(bool canNull = false) => Fetched(bigMapMonsters, canNull, NotFetched);

    public BigMapServerData? GetBigMapCastleServerDataById(int id, bool canNull = false) => GetBigMapCastles(canNull)?.GetValueOrDefault(id);

    /// <summary>The cells without fog.</summary>
    public HashSet<GridPos> GetBigMapMasks(bool canNull = false) => bigMapMaskUnlocks;

    public bool JudgePassPos(GridPos pos) => bigMapPassPos.Contains(pos);

    public GridPos GetBigMapCurrentPos() => bigMapCurrentPos;

    /// <param name="pos">Such as 50,48.</param>
    public void UpdateBigMapCurrentPos(string pos)
    {
        if (ZMethodTool.Split(pos, ',', 0) is [var x, var y]) bigMapCurrentPos = new(x, y);
    }

    public void UpdateBigMapCastles(int id, long timeTemp) => UpdateBigMapCastles([GetDefaultNewUpdateBigMapDataHt(id, timeTemp)]);

    public void UpdateBigMapBoxs(int id, long timeTemp) => UpdateBigMapBoxs([GetDefaultNewUpdateBigMapDataHt(id, timeTemp)]);

    public void UpdateBigMapMonsters(int id, long timeTemp) => UpdateBigMapMonsters([GetDefaultNewUpdateBigMapDataHt(id, timeTemp)]);

    public void UpdateBigMapCastles(List<Hashtable> hts)
    {
        UpdateBigMapBaseClass(hts, bigMapCastles ??= [], coolDowns: null);
        BigMapCastleTip.NEXT_ID = BigMapCastleTip.CASTLE_ORDER_GOODS.Find(id => bigMapCastles.GetValueOrDefault(id) is not { serverTime: > 0 });
    }

    public void UpdateBigMapBoxs(List<Hashtable> hts) => UpdateBigMapBaseClass(hts, bigMapBoxs ??= [], GamePara.bigmap_boxHts);

    public void UpdateBigMapMonsters(List<Hashtable> hts) => UpdateBigMapBaseClass(hts, bigMapMonsters ??= [], GamePara.bigmap_monsterHts);

    public void UpdateBigMapMasks(IEnumerable<GridPos> cells)
    {
        foreach (var cell in cells)
            if (bigMapMaskUnlocks.Add(cell)) updateMapMasks?.Invoke();
    }

    public void UpdateBigMapPass(params IEnumerable<GridPos> passPos)
    {
        foreach (var cell in passPos)
            if (bigMapPassPos.Add(cell)) updatePassPos?.Invoke(cell);
    }

    /// <param name="action">Gets the contents of the box, as text. They are cached after the first call.</param>
    public void GetBigMapBoxPrize(int id, Action<string>? action)
    {
        if (Source().GetVal("old_prize", "") is { Length: > 0 } known) action?.Invoke(known);
        else Ask("GetBigMapBoxInfo", [id], Text, (prize => Source()?["old_prize"] = prize) + action, mask: false);

        Hashtable? Source() => bigMapBoxs?.GetValueOrDefault(id)?.sourceData;
    }

    static Hashtable GetDefaultNewUpdateBigMapDataHt(int mapId, long timeStamp) => new() { ["id"] = mapId, ["time"] = timeStamp };

    /// <param name="coolDowns">Rows by id, with "colddown" in seconds.</param>
    static void UpdateBigMapBaseClass(List<Hashtable> hts, Dictionary<int, BigMapServerData> entries, Dictionary<int, Hashtable>? coolDowns)
    {
        foreach (var record in hts)
        {
            var id = record.GetVal("id", 0);
            if (!GamePara.bigmap_goodsHts.ContainsKey(id)) continue;
            if (!entries.TryGetValue(id, out var entry)) entries[id] = entry = new() { totleMapID = id };
            entry.sourceData = record;
            entry.serverTime = record.GetVal("time", 0L);
            entry.time = GamePara.TimeStampToTime(entry.serverTime + (coolDowns?.GetValueOrDefault(id)).GetVal("colddown", 0));
        }
    }

    void SetBigMap(Hashtable data)
    {
        var (monsters, boxes, castles) = (Rows(data["unlock_monster"]), Rows(data["unlock_box"]), Rows(data["unlock_castle"]));
        HashSet<int> revealed = [.. Numbers(data["unlock_pos"])], passed = [.. Numbers(data["tread_pos"])];
        BigMapInitData = true;
        AddUserField(UserDataFieldType.特殊英雄碎片, data.GetVal("gcl", 0) - bigMap_gcl);
        SetBigMapStamina(data);
        UpdateBigMapCurrentPos(data.GetVal("user_pos", ""));
        UpdateBigMapMonsters(monsters);
        UpdateBigMapBoxs(boxes);
        UpdateBigMapCastles(castles);
        UpdateBigMapMasks(Cells(row => row.GetVal("startforg", 0) == 0 || revealed.Contains(row.GetVal("totlemapid", 0))));
        UpdateBigMapPass(Cells(row => passed.Contains(row.GetVal("totlemapid", 0))));
        SetBigMapBuffInfo(data.GetVal("fight_buff", ""));

        static IEnumerable<GridPos> Cells(Func<Hashtable, bool> test) => from cell in GamePara.bigmap_latticeHts where test(cell.Value) select cell.Key;
    }
}
