using System.Collections;

namespace Keepfall.Game;

/// <summary>The player's castle parts, with "comid", "comlv", "skin", "fragments" and "status", which is 0 for a locked part; and the skins of parts.</summary>
public sealed partial class ZUserData
{
    const string SkinsMissing = "为获取组件皮肤数据";

    List<Hashtable>? castleComs;

    public List<int> unlockCastleComs { get; private set; } = [];

    /// <summary>The parts whose details the player has opened since the login. They cause no red dot on the tabs of the shelf any more.</summary>
    public HashSet<int> castleComHasShow { get; } = [];

    public List<int> castleItemSkins { get; private set; } = [];

    /// <summary>The number of parts at the last load.</summary>
    public int lastCastleComCount { get; private set; }

    public List<Hashtable>? GetCastComInfo(bool canNull = false) => Fetched(castleComs, canNull, "未获取城堡组件信息");

    /// <summary>The record of a part, or null if the player doesn't have it.</summary>
    /// <param name="canNull">Returns null instead of throwing if the parts aren't loaded.</param>
    public Hashtable? GetCastComInfo(int id, bool canNull = false) => GetCastComInfo(canNull)?.GetData(id, "comid");

    public int GetCastComLv(int id) => GetCastComInfo(id, canNull: true).GetVal("comlv", 0);

    public bool CheckCastleComUnLock(int comId) => unlockCastleComs.Contains(comId);

    public QelRequest FlushCastleComs(Action? callback = null) => Load("GetComInfo", SetCastleComs, callback);

    public void SetCastleComs(object? data)
    {
        var (unlocked, parts) = (Numbers(Record(data)["unlocks"]), Rows(Record(data)["infos"]));
        unlockCastleComs = unlocked;
        castleComs = parts;
        lastCastleComCount = castleComs.Count;
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.组件界面红点);
    }

    /// <summary>Whether the player has enough fragments to unlock a part.</summary>
    public bool PartHaveCanUnlock() => castleComs?.Exists(static part => part.GetVal("status", 0) == 0
        && GamePara.GetCastleParts(part.GetVal("comid", 0), canNull: true) is { } row
        && part.GetVal("fragments", 0) >= row.GetVal("unlock_num", 0)) == true;

    public QelRequest UnlockParts(int partId, Action<Hashtable>? action = null) => Send("UnlockParts", [partId], keep: reply =>
    {
        Log.Info("解锁组件数据：" + HashtableTool.ToCompactJson(reply));
        action?.Invoke(Record(reply));
    });

    public List<int>? GetCastleItemSkins(bool canNull = false) => Fetched(castleItemSkins, canNull, SkinsMissing);

    public bool HaveCastleItemSkin(int skinId) => castleItemSkins.Contains(skinId);

    public QelRequest FlushCastleItemSkinRequest(Action? callback = null) => Load("GetAllPartSkin", data => castleItemSkins = Numbers(data), callback);

    public QelRequest FlushCastleItemSkinFunc(Action? callback = null) => Masked(FlushCastleItemSkinRequest(callback));

    public QelRequest UpdateCastleItemSKin(int itemId, int skinId, Action? action = null) =>
        Send("UpdatePartSkin", [itemId, skinId], action, _ => GetCastComInfo(itemId)?["skin"] = skinId, mask: true);
}
