/*
 * Builds one row per configured zone on the first load and reuses the rows afterwards. Each load
 * slides the list in and then chooses a zone through `ClickItem`, the same path that clicks and
 * arrow keys take. That method marks the rows, starts their movements and raises
 * `selectRankItemEvent`.
 */
using System.Numerics;
using DOzazuDezuded;

namespace Keepfall.Game;

/// <summary>The list of all zones. It slides in, chooses the player's zone, and tells of each choice.</summary>
public sealed class ArenaWidgetRankList : Component
{
    const int Nothing = -1;

    /// <summary>Between two rows, and above the first.</summary>
    const float Gap = 38, Margin = 20;

    public event QelEvent<int>? selectRankItemEvent;

    public ArenaWidgetRankItem rankItem = null!;

    /// <summary>How the list and its rows move, by name.</summary>
    public TableDataInfo animTableData = null!;

    public ScrollView rankScrollRect = null!;

    readonly List<ArenaWidgetRankItem> rankItems = [];
    Vector2 originalPos;
    /// <summary>
    /// While this is `Nothing`, the arrow keys are ignored.
    /// </summary>
    int selectZoneId = Nothing;
    IRow? rankListRowData, selectOutRowData, unselectInRowData;

    public void Load()
    {
        if (rankItems.Count == 0) Build();
        else rankItems.ForEach(static item => item.InitPos());
        // Forgets the last choice, or `ClickItem` would drop the same zone as a repeat and
        // listeners would hear nothing after reopening.
        selectZoneId = Nothing;
        // The zone is looked up when the callback runs, not now: that of the loaded arena data,
        // else the player's own.
        TableDataInfoTools.SetAnim(
            Object.Rect, originalPos, rankListRowData, () => ClickItem(ArenaMatchWidget.instance?.arenaZoneData?.arenaZoneID ?? ArenaMatchWidget.OwnZone));
    }

    public void ClickItem(int zoneId)
    {
        if (zoneId == selectZoneId) return;
        selectZoneId = zoneId;
        foreach (var item in rankItems) SetRankItemSelectStatus(item, item.zoneId == zoneId);
        selectRankItemEvent?.Invoke(zoneId);
    }

    protected override void OnWake()
    {
        originalPos = Object.Rect.AnchoredPosition;
        rankListRowData = Motion("图标进入");
        selectOutRowData = Motion("选中弹出");
        unselectInRowData = Motion("解除选中返回");
    }

    protected override void OnFrame()
    {
        // Without a key press this is the chosen row itself, which `ClickItem` ignores. Steps past
        // either end are dropped, so the choice doesn't wrap around.
        var next = rankItems.FindIndex(static item => item.isSelect) + Keys.Step(Key.Up, Key.Down);
        if (selectZoneId != Nothing && next >= 0 && next < rankItems.Count) ClickItem(rankItems[next].zoneId);
    }

    void Build()
    {
        var pitch = rankItem.Object.Rect.Size.Y + Gap;
        var content = rankScrollRect.Content!;
        // Rows 100 high give a pitch of 138: five zones need 710, with rows at 20, 158 and so on.
        content.SizeDelta = content.SizeDelta with { Y = pitch * GamePara.leitai_conf.Count + Margin };
        var own = GamePara.GetCurrentLeiTaiZoneID(ZUserData.instance!.GetMaxWeiWang());
        foreach (var (id, zone) in GamePara.leitai_conf)
        {
            var item = rankItem.Object.Copy(content.Object).Get<ArenaWidgetRankItem>()!;
            item.Object.Active = true;
            item.Load(zone, canJoin: id == own);
            item.SetRectY(pitch * rankItems.Count + Margin);
            item.ClickEvent += ClickItem;
            rankItems.Add(item);
        }
    }

    void SetRankItemSelectStatus(ArenaWidgetRankItem item, bool isSelect)
    {
        // `item.isSelect` still holds the old state here, so only the row losing the choice moves
        // back. `SetSelect` must therefore come last.
        if (isSelect) item.SetAnim(selectOutRowData);
        else if (item.isSelect) item.SetAnim(unselectInRowData);
        item.SetSelect(isSelect);
    }

    /// <summary>
    /// Of several rows with the same name the last counts; null if there is none.
    /// </summary>
    IRow? Motion(string name) => animTableData.TableData?.Rows.LastOrDefault(row => TableDataInfoTools.GetVal(row, "动效名称", "") == name);
}
