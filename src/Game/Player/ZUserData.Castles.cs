using System.Collections;

namespace Keepfall.Game;

/// <summary>The player's castles: the normal one and that of the championship, each with several layouts.</summary>
public sealed partial class ZUserData
{
    public List<Hashtable> castleDatas = [];

    /// <summary>The skins of castle parts that the player owns.</summary>
    public List<int> castleItemSkins = [];

    public bool HaveCastleItemSkin(int skinId) => castleItemSkins.Contains(skinId);

    public Hashtable? GetCastleData(WidgetEntranceType entrance) => castleDatas.Find(castle => castle.GetVal("castle_type", 0) == (int)entrance + 1);

    /// <summary>The parts of the layout in use.</summary>
    public List<Hashtable>? GetPlayedCastleData(WidgetEntranceType entrance) =>
        GetCastleData(entrance) is { } castle ? HashtableTool.JsonToListHt(castle.GetVal("castle" + castle["is_castle"], "")) : null;

    public int GetPlayedCastleLevel() => GetCastleData(WidgetEntranceType.正常界面).GetVal("level", 0);

    public int GetPlayedCastleSkin() => GetCastleData(WidgetEntranceType.正常界面) is { } castle ? castle.GetVal("castle_skin" + castle["is_castle"], 0) : 0;
}
