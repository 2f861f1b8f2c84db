using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The editor's shelf: the parts under a tab for each class. It turns by pages and scrolls freely.</summary>
public sealed class CastleChallengeItemShow : Component
{
    const int PerShelf = 4, PerPage = 12;

    readonly List<NCItem> items = [];
    CastleClassType currentType;

    public PartWidget editor = null!;
    public ScrollView NCItemScroll = null!;
    public NCItem itemTemp = null!;
    public CastleItemShowBtStatus[] tabs = [];
    public Button lastPageBut = null!, nextPageBut = null!;
    public Label pageText = null!;

    ScrollPages pages => field ??= new(NCItemScroll, lastPageBut, nextPageBut, pageText);

    public void Load() => ShowClass(CastleClassType.All);

    public void FlushItem(int id)
    {
        items.Find(item => item.id == id)?.Load(GamePara.GetCastleParts(id)!, this);
        UpdateUseCount(showAnim: false);
        foreach (var tab in tabs) tab.SetTip();
    }

    /// <summary>Moves a part that was just unlocked to its new place, and scrolls there.</summary>
    public void ShowUnlocked(int id)
    {
        ShowClass(currentType);
        if (items.FindIndex(item => item.id == id) is not (>= 0 and var place)) return;
        pages.TurnTo(place / PerPage);
        items[place].PlayUnLockCastlecomEff();
    }

    /// <param name="showAnim">Prices that have risen pulse.</param>
    public void UpdateUseCount(bool showAnim)
    {
        if (editor.Grid is not { } grid) return;
        var surplus = grid.Rules.MaxCost - grid.Cost;
        foreach (var item in items) item.SetUseCount(grid.CopiesOf(item.id), surplus, showAnim);
    }

    protected override void OnWake()
    {
        lastPageBut.AddListener(() => pages.Turn(-1));
        nextPageBut.AddListener(() => pages.Turn(1));
        foreach (var tab in tabs)
        {
            tab.setTip += ShowTip;
            tab.OnClick += _ =>
            {
                ZSoundTool.PlaySound(ZSoundTool.S_Btn_TagSwitch);
                ShowClass(tab.currentType);
            };
        }
    }

    protected override void OnLateFrame() => pages.Show();

    static IEnumerable<Hashtable> PartsOf(CastleClassType type) =>
        GamePara.castle_parts.Values.Where(row => row.GetVal("hidden", 0) == 0 && (type == CastleClassType.All || NCItem.ClassOf(row) == type));

    /// <summary>Owned parts first, then those that are nearest to being unlocked.</summary>
    static IEnumerable<Hashtable> Sorted(IEnumerable<Hashtable> rows) =>
        from row in rows
        let id = row.GetVal("id", 0)
        let owned = NCItem.IsUnlocked(id)
        let shape = CastleTables.Rules.Parts[id]
        orderby owned descending, NCItem.CanUnlock(row) descending, !owned && NCItem.Fragments(id) > 0 descending, Player.CardIsOpen(row) descending,
            NCItem.ClassOf(row) == CastleClassType.PVE, shape.Quality, shape.Price(0), NCItem.ClassOf(row)
        select row;

    static void ShowTip(CastleClassType type, NewOrCanUpTip? tip, bool isSelect)
    {
        if (!isSelect && PartsOf(type).Any(row => NCItem.CanUnlock(row) && !Player.castleComHasShow.Contains(row.GetVal("id", 0)))) tip?.Show();
        else tip?.Hidden();
    }

    void ShowClass(CastleClassType type)
    {
        currentType = type;
        foreach (var tab in tabs)
        {
            tab.SetStatus(tab.currentType == type);
            tab.SetTip();
        }
        var content = NCItemScroll.Content;
        content.Object.ClearChildren();
        items.Clear();
        foreach (var row in Sorted(PartsOf(type)))
        {
            var item = itemTemp.CopyShown(content.Object);
            item.board.Active = items.Count % PerShelf == 0;
            item.Load(row, this);
            items.Add(item);
        }
        UpdateUseCount(showAnim: false);
        pages.Fit(items.Count, PerPage, NCItemScroll.Object.Rect.Size.Y);
        pages.TurnTo(0);
    }
}
