using System.Collections;

namespace Keepfall.Game;

/// <summary>The profile's castle tab: the castle as it is built, and the best kinds of its parts.</summary>
public sealed class CastleInfoPanel : UserInfoPanelBase
{
    const int MostKinds = 9;

    public CastleInfoPanelItem itemTemp = null!;
    public SceneObject haveCastleItemParent = null!;
    public Label castleLevel_text = null!;
    public CastleView castle = null!;

    protected override void LoadOpen() => Ask("GetUserCastleData", data => Load((Hashtable)data!));

    void Load(Hashtable built)
    {
        var level = built.GetVal("level", 0);
        var parts = HashtableTool.ToList<Hashtable>(built["now_castle"]) ?? [];
        castleLevel_text.Text = $"LV:{level}";
        castle.Show(level, built.GetVal("skin", 0), parts, HashtableTool.ToList<Hashtable>(built["castle_coms"]));
        var kinds = parts.CountBy(static part => part.GetVal("id", 0))
            .OrderByDescending(static kind => GamePara.GetCastleParts(kind.Key).GetVal("quality", 0)).Take(MostKinds).ToList();
        foreach (var (row, kind) in haveCastleItemParent.Fill(itemTemp, kinds)) row.Open(kind.Key, kind.Value);
    }
}
