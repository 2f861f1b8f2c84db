/*
 * Asks the server for the castle when the tab opens, then draws it in a scroll view and lists its
 * kinds of parts with their numbers.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The profile's castle tab: the castle as it is built, and the best kinds of its parts.</summary>
public sealed class CastleInfoPanel : UserInfoPanelBase
{
    const int MostKinds = 9;

    public CastleInfoPanelItem itemTemp = null!;
    public SceneObject haveCastleItemParent = null!;
    public Label castleLevel_text = null!;

    /// <summary>Higher castles than fit are scrolled.</summary>
    public ScrollView castleScroll = null!;
    public CastlePicture castle = null!;

    protected override void LoadOpen() => Ask("GetUserCastleData", data => Load((Hashtable)data!));

    void Load(Hashtable built)
    {
        var level = built.GetVal("level", 0);
        var parts = HashtableTool.ToList<Hashtable>(built["now_castle"]) ?? [];
        castleLevel_text.Text = $"LV:{level}";
        var view = castleScroll.Object.Rect.Size;
        // At least as high as the view, so a low castle still fills it; a higher one makes the
        // content grow and scroll.
        castleScroll.Content.SetSizeDeltaY(Math.Max(view.Y, CastlePicture.HeightOf(CastleTables.RulesAt(level).Rows, view.X)));
        castleScroll.VerticalPosition = 0;
        castle.Show(parts.ConvertAll(PlacedPart.FromHt), level, built.GetVal("skin", 0));
        // Parts are grouped by id: 5, 5 and 8 become two rows, "x2" and "x1". Beyond nine kinds,
        // those of the lowest quality drop out.
        var kinds = parts.CountBy(static part => part.GetVal("id", 0))
            .OrderByDescending(static kind => GamePara.GetCastleParts(kind.Key).GetVal("quality", 0)).Take(MostKinds).ToList();
        foreach (var (row, kind) in haveCastleItemParent.Fill(itemTemp, kinds)) row.Open(kind.Key, kind.Value);
    }
}
