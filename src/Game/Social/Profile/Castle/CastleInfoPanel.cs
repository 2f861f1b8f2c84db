using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The profile's castle tab: the castle as it is built, and the best kinds of its parts.</summary>
public sealed class CastleInfoPanel : UserInfoPanelBase
{
    const int MostKinds = 9;

    public CastleInfoPanelItem itemTemp = null!;
    public SceneObject haveCastleItemParent = null!;
    public Label castleLevel_text = null!;
    public CastleView castle = null!;

    public void Load(int level, int skin, List<Hashtable> parts, List<Hashtable>? levels)
    {
        castleLevel_text.Text = $"LV:{level}";
        castle.Show(level, skin, parts, levels);
        var kinds = parts.CountBy(static part => part.GetVal("id", 0))
            .OrderByDescending(static kind => GamePara.GetCastleParts(kind.Key).GetVal("quality", 0)).Take(MostKinds).ToList();
        foreach (var (row, kind) in haveCastleItemParent.Fill(itemTemp, kinds)) row.Open(kind.Key, kind.Value);
    }

    protected override void LoadOpen()
    {
        const WidgetEntranceType Usual = WidgetEntranceType.正常界面;
        if (!Profile.IsMe) Ask("GetUserCastleData", data =>
        {
            var built = (Hashtable)data!;
            Load(built.GetVal("level", 0), built.GetVal("skin", 0), Rows(built["now_castle"]), Rows(built["castle_coms"]));
        });
        else if (Show()) Load(Player.GetPlayedCastleLevel(), Player.GetPlayedCastleSkin(), Player.GetPlayedCastleData(Usual) ?? [], Player.GetCastComInfo(canNull: true));

        static List<Hashtable> Rows(object? records) => HashtableTool.ToList<Hashtable>(records) ?? [];
    }
}
