/*
 * Shows one list of shared castles, either as single posters or, for past contests, as rows of
 * winners. Load replaces the rows with the pages fetched so far, and DragFlushData appends the
 * next page when the controller asks. Both pass castles through the same filter. The filter's
 * toggle doesn't touch the rows itself but makes the board call Load again.
 */
namespace Keepfall.Game;

/// <summary>The posters of one list. Only those in view exist.</summary>
public sealed class RCItemShowScroll : Component
{
    RCType type;
    int costLimit;

    public VScrollLoopLayout castleShowScroll = null!, honerScroll = null!;
    public RCScrollFlushController flushController = null!;
    public Label noDataMessage = null!;

    /// <summary>Holds the filter.</summary>
    public SceneObject topObject = null!;

    public Toggle showCanUseToggle = null!;

    public void Load(List<RCEntry> data, RCType list, int limit)
    {
        type = list;
        costLimit = limit;
        var isHonor = type == RCType.Honor;
        // Set before the rows are built, because Filtered reads it.
        topObject.Active = type is not (RCType.EveryWeek or RCType.Honor);
        castleShowScroll.Object.Active = !isHonor;
        honerScroll.Object.Active = isHonor;
        object[] rows = isHonor ? [.. RCHonerItem.Periods(data)] : [.. Filtered(data)];
        var scroll = isHonor ? honerScroll : castleShowScroll;
        // Ends any scrolling of the old list before its rows are replaced.
        scroll.Stop();
        scroll.SetDataList(rows);
        // The list springs up into view from below.
        scroll.Content.AnchoredPosition = new(0, -scroll.Object.Rect.Size.Y);
        flushController.FlushScrollInfo();
        noDataMessage.Text = rows.Length > 0 ? "" : Language.Get(type switch
        {
            RCType.EveryWeek => LanguageValueType.无人评选,
            RCType.Honor => LanguageValueType.没有评选结果,
            _ => LanguageValueType.暂时没有,
        });
        // The first pages may have nothing that the player can afford.
        if (rows.Length == 0 && data.Count > 0) DragFlushData();
    }

    protected override void OnWake()
    {
        flushController.FlushData += DragFlushData;
        showCanUseToggle.Changed += static _ => RecommendCastleWidght.instance?.ShowData();
    }

    /// <summary>
    /// A toggle left on has no effect in lists that hide the filter.
    /// </summary>
    IEnumerable<RCEntry> Filtered(List<RCEntry> data) => topObject.Active && showCanUseToggle.On ? data.Where(entry => entry.Cost <= costLimit) : data;

    /// <summary>
    /// Keeps fetching while pages arrive but nothing in them passes the filter. A row to show, an
    /// empty page or a failed call ends it.
    /// </summary>
    void DragFlushData()
    {
        // If the player switches lists during the call, the late page belongs to the old one and
        // is dropped.
        var asked = type;
        RCWidgetTools.GetRecommendCastleCallBack(type, page =>
        {
            if (Destroyed || asked != type) return;
            // Gets the count before filtering, since a page with nothing affordable is still a
            // full page.
            flushController.Loaded(page?.Count);
            object[] rows = [.. Filtered(page ?? [])];
            castleShowScroll.AddDataRange(rows);
            if (rows.Length > 0) noDataMessage.Text = "";
            else if (page is { Count: > 0 }) DragFlushData();
        });
    }
}
