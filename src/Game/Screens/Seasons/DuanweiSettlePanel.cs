using System.Collections;

namespace Keepfall.Game;

/// <summary>The end of a season in short, for the lower tiers: how far the player has come.</summary>
public sealed class DuanweiSettlePanel : OnceDialog
{
    public StarsController stars = null!;
    public Image img_duanweiIcon = null!;
    public Label tx_duanweiName = null!, tx_weiwang = null!;

    /// <param name="data">"old_weiwang": the points at the season's end.</param>
    public void Open(Hashtable data)
    {
        var points = data.GetVal("old_weiwang", 0);
        img_duanweiIcon.Sprite = ZResTool.GetRankIcon(points);
        tx_duanweiName.Text = MWCupAward.RankName(points);
        tx_weiwang.Text = points.ToString();
        FadeIn();
        img_duanweiIcon.Transform.PopIn(.3f).WhenDone(() => stars.SetVal(points, anim: true));
    }
}
