/*
 * Holds what the server last reported about the player's castles, pedestal skins and upgrade
 * materials, and answers questions from those copies. The Flush methods and GetUserCastleCards
 * load a record and replace the matching field whole, so the getters depend on a load having come
 * first. A castle record carries numbered columns for its layouts, and its "is_castle" selects
 * which number counts as active. For a level-up, CastleMaterialCanUpGrade compares the materials
 * with the price, CastleLevelUp asks the server and raises the local level, and
 * SubUpGradeCastleMaterial takes the price from the local counts.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The player's castles, one for the tournament and one for all else, each with several layouts; and the materials for raising their level.</summary>
public sealed partial class ZUserData
{
    /// <summary>
    /// Null until the first load. SetCastleDatas rejects an empty list, so a list held here has at
    /// least one castle.
    /// </summary>
    List<Hashtable>? castleDatas;
    Dictionary<int, int>? _castleMaterial;

    /// <summary>The player's skins for the castle's pedestal.</summary>
    public List<int>? PedestalSkins { get; private set; }

    public List<Hashtable>? GetNormalCastleData(bool canNull = false) => Fetched(castleDatas, canNull, "未获取城堡数据");

    /// <summary>
    /// "castle_type" counts from one above the enum, so an entrance with the value 0 finds the
    /// castle of type 1.
    /// </summary>
    public Hashtable? GetCastleData(WidgetEntranceType entrance) => castleDatas?.GetData((int)entrance + 1, "castle_type");

    /// <summary>The parts of the active layout.</summary>
    public List<Hashtable>? GetPlayedCastleData(WidgetEntranceType entrance) =>
        GetCastleData(entrance) is { } castle ? HashtableTool.JsonToListHt(castle.GetVal("castle" + castle["is_castle"], "[]")) : null;

    public int GetPlayedCastleLevel() => GetCastleData(WidgetEntranceType.正常界面).GetVal("level", 0);

    /// <summary>
    /// The column name is built from the active layout: with "is_castle" 2 this reads
    /// "castle_skin2". Gives 0 while the castle isn't loaded.
    /// </summary>
    public int GetPlayedCastleSkin() => GetCastleData(WidgetEntranceType.正常界面) is { } castle ? castle.GetVal("castle_skin" + castle["is_castle"], 0) : 0;

    public QelRequest FlushCastleDatas() => Load("GetCastlesComs", SetCastleDatas);

    /// <summary>Reloads the castles after a layout was saved, and notifies the tutorial.</summary>
    public QelRequest FlushCastleDatas(Action? callback, bool showMessage) => Load("GetCastlesComs", SetCastleDatas, () =>
    {
        NoviceES.Dispatch(NoviceES.E_Castle_Save);
        callback?.Invoke();
        if (showMessage) ZUITool.instance?.ShowMessage("保存成功!", canPlaySound: true);
    });

    public void SetCastleDatas(object? data)
    {
        // The throw comes before the assignment, so after an empty answer the previous castles
        // stay in place.
        castleDatas = Rows(data) is { Count: > 0 } castles ? castles : throw new InvalidDataException("城堡信息为空");
        // The tournament castle is pinned to layout 1 whatever the answer says, so
        // GetPlayedCastleData reads its "castle1".
        GetCastleData(WidgetEntranceType.锦标赛)?["is_castle"] = 1;
    }

    /// <summary>Changes the active layout.</summary>
    public QelRequest UpdateCastleFormation(int castleArrayIndex, Action? action = null) => Send("UpdateCastleFormation", [castleArrayIndex], action);

    /// <param name="action">Must subtract the price with <see cref="SubUpGradeCastleMaterial"/>.</param>
    public QelRequest CastleLevelUp(Action? action = null) =>
        Send("UpdateCastleLevel", [], action, _ => GetCastleData(WidgetEntranceType.正常界面)?["level"] = GetPlayedCastleLevel() + 1, mask: true);

    public List<int>? GetPedestalSkins(bool canNull = false) => Fetched(PedestalSkins, canNull, SkinsMissing);

    public QelRequest FlushPedestalSkinRequest(Action? callback = null) => Load("GetAllCastleSkins", data => PedestalSkins = Numbers(data), callback);

    public QelRequest FlushPedestalSkinFunc(Action? callback = null) => Masked(FlushPedestalSkinRequest(callback));

    /// <param name="callback">Gets the code of the call, even after a failure.</param>
    public QelRequest UpdatePedestalSkin(int itemId, int skinId, int castleType, Action<int>? callback = null) =>
        WhenDone(Send("UpdateCastleSkin", [itemId, skinId, castleType], mask: true), code => callback?.Invoke(code));

    /// <summary>By item, the number that the player has.</summary>
    public Dictionary<int, int>? GetCastleMaterial(bool canNull = false) => Fetched(_castleMaterial, canNull, "战塔材料数据不存在");

    /// <summary>
    /// 0 means either that the player has none or that the materials aren't loaded.
    /// </summary>
    public int GetCastleMaterial(int materialId) => _castleMaterial?.GetValueOrDefault(materialId) ?? 0;

    public QelRequest GetUserCastleCards(Action? action = null) => Load("GetUserCastleCards", SetCastleMaterialData, action);

    public void SetCastleMaterialData(object? datas)
    {
        _castleMaterial = CardCounts(datas);
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.战塔界面红点);
    }

    /// <summary>
    /// Does nothing while the materials aren't loaded. The count isn't checked against the stock
    /// here.
    /// </summary>
    public void SubCastleMaterial(int materialId, int materialCount) => _castleMaterial?[materialId] = GetCastleMaterial(materialId) - materialCount;

    /// <param name="level">The new level.</param>
    public void SubUpGradeCastleMaterial(int level)
    {
        // The price is looked up by the level being reached, as in CastleMaterialCanUpGrade;
        // passing the level before it would subtract the price of the previous step.
        foreach (var (id, count) in MaterialsFor(level)) SubCastleMaterial(id, count);
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.战塔界面红点);
    }

    public bool CastleMaterialCanUpGrade()
    {
        // At level 4 this tests the price of level 5. Past the highest key of the level table, or
        // with either record not loaded, the answer is false.
        var next = GetPlayedCastleLevel() + 1;
        if (castleDatas is null || _castleMaterial is null || next > GamePara.castle_level.Keys.Max()) return false;
        // A level without listed materials passes, because All is true for an empty sequence.
        return MaterialsFor(next).All(need => GetCastleMaterial(need.Id) >= need.Count);
    }

    static IEnumerable<(int Id, int Count)> MaterialsFor(int level) =>
        GamePara.GetUpGradeCastleMaterials(level).Select(static need => (need.GetVal("id", 0), need.GetVal("upgrade_need_material", 0)));
}
