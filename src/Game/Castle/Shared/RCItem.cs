/*
 * Fills a reusable poster from a shared castle and opens the castle's dialog on a click. The
 * dialog gets ShowCounts as its callback, so a like or a comment made there shows up on the poster
 * too. CountText and CostColor also serve the dialog, which keeps both looking alike.
 */
using System.Globalization;

namespace Keepfall.Game;

/// <summary>The poster of a shared castle.</summary>
public sealed class RCItem : Component, IVScrollLoopItem
{
    static readonly Color affordable = Color.Parse("#4a2c3a"), tooDear = Color.Parse("#ee4d4d");

    /// <summary>Degrees, taken in turn.</summary>
    static readonly float[] tilts = [-.5f, 1.1f, -.8f, .4f, -1.2f, .7f, 0];

    /// <summary>
    /// Null until the first Load. The click handlers read it when clicked, so they follow the
    /// poster to its next entry.
    /// </summary>
    RCEntry? data;

    public CastlePicture picture = null!;
    public Label likeNumber = null!, commentNumber = null!, costNumber = null!, userName = null!;
    public Button author = null!;
    public Button infoBt = null!;

    /// <summary>
    /// 9999 stays as it is; 12345 becomes 1.2万.
    /// </summary>
    public static string CountText(int count) => count < 10000 ? $"{count}" : (count / 10000f).ToString("F1", CultureInfo.InvariantCulture) + "万";

    /// <summary>
    /// Without the board there is no limit to compare with; the comparison is then false and the
    /// normal colour is used.
    /// </summary>
    public static Color CostColor(int cost) => cost > RecommendCastleWidght.instance?.CostNumber ? tooDear : affordable;

    public void Load(RCEntry entry)
    {
        // The picture is drawn again only for a different entry; the rest is cheap to refresh.
        if (data != entry) picture.Show(entry.Layout, entry.Level, entry.Pedestal);
        data = entry;
        Object.Name = $"castle{entry.RankId}";
        // The tilt depends on the rank alone, so a castle keeps it while scrolling. Rank 9 takes
        // place 2, -.8 degrees.
        infoBt.Transform.LocalAngles = new(0, 0, tilts[entry.RankId % tilts.Length]);
        userName.Text = ResidentMark.NameOf(entry.UserId, entry.Author);
        author.Object.Active = RecommendCastleWidght.instance?.CurrentType is RCType.EveryWeek or RCType.Honor;
        costNumber.Text = $"{entry.Cost}";
        costNumber.Color = CostColor(entry.Cost);
        ShowCounts();
    }

    public void ItemShow(LoopData entry) => Load((RCEntry)entry.Data!);

    public void ItemHidden(LoopData entry)
    {
    }

    protected override void OnWake()
    {
        infoBt.AddListener(() => RCInfoDialog.Show(data!, ShowCounts));
        author.AddListener(() => ZUITool.instance?.NewUserInfoDialog(data!.UserId));
    }

    void ShowCounts()
    {
        if (Destroyed) return;
        likeNumber.Text = CountText(data!.Likes);
        commentNumber.Text = CountText(data.Comments);
    }
}
