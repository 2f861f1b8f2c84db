/*
 * Filters and sorts the castle parts of one class and copies an NCItem for each onto a scrolling,
 * paged shelf. ShowClass does that work for Load, for a click on a tab and for ShowUnlocked. The
 * list items keeps the display order, so a position in it also gives the page. What the parts cost
 * comes from the bench above the shelf, which goes through the same list. OnWake connects the page
 * buttons and the tabs, whose dots are decided here in ShowTip.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A shelf with the castle parts under a tab for each class. It turns by pages and scrolls freely.</summary>
public sealed class CastleChallengeItemShow : Component
{
    readonly List<NCItem> items = [];
    CastleClassType currentType;

    /// <summary>Parts side by side, and on a page.</summary>
    public int perShelf = 4, perPage = 12;

    /// <summary>Offers what can be built during a castle challenge.</summary>
    public bool forChallenge;

    public ScrollView NCItemScroll = null!;
    public NCItem itemTemp = null!;
    public CastleItemShowBtStatus[] tabs = [];
    public Button lastPageBut = null!, nextPageBut = null!;
    public Label pageText = null!;

    /// <summary>
    /// Looked up among the objects above on first use and then kept, so the shelf has to hang below
    /// its bench by then.
    /// </summary>
    internal IPartBench Bench => field ??= Object.FindAbove<IPartBench>()!;

    ScrollPages pages => field ??= new(NCItemScroll, lastPageBut, nextPageBut, pageText);

    public void Load() => ShowClass(CastleClassType.All);

    public void FlushItem(int id)
    {
        // Updates the item where it stands, without sorting again. A part outside the current tab
        // isn't found, and then only prices and dots are refreshed.
        items.Find(item => item.id == id)?.Load(GamePara.GetCastleParts(id)!, this);
        UpdateUseCount(showAnim: false);
        foreach (var tab in tabs) tab.SetTip();
    }

    /// <summary>Moves a part that was just unlocked to its new place, and scrolls there.</summary>
    public void ShowUnlocked(int id)
    {
        // An unlock changes the sort keys, so the list is rebuilt before the part's new position
        // is looked up.
        ShowClass(currentType);
        if (items.FindIndex(item => item.id == id) is not (>= 0 and var place)) return;
        // Whole division gives a page counted from 0: with 12 on a page, position 14 is on page 1.
        pages.TurnTo(place / perPage);
        items[place].PlayUnLockCastlecomEff();
    }

    /// <inheritdoc cref="IPartBench.ShowPrices"/>
    public void UpdateUseCount(bool showAnim) => Bench.ShowPrices(items, showAnim);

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

    IEnumerable<Hashtable> PartsOf(CastleClassType type) => GamePara.castle_parts.Values.Where(row =>
        row.GetVal("hidden", 0) == 0 && (!forChallenge || row.GetVal("castlecoreuse", 0) == 1) && (type == CastleClassType.All || NCItem.ClassOf(row) == type));

    /// <summary>Owned parts first, then those that are nearest to being unlocked.</summary>
    IEnumerable<Hashtable> Sorted(IEnumerable<Hashtable> rows) =>
        from row in rows
        let id = row.GetVal("id", 0)
        let owned = NCItem.IsUnlocked(id)
        let shape = CastleTables.Rules.Parts[id]
        let isForChallenge = NCItem.ClassOf(row) == CastleClassType.PVE
        orderby owned descending, NCItem.CanUnlock(row) descending, forChallenge && isForChallenge descending, !owned && NCItem.Fragments(id) > 0 descending,
            Player.CardIsOpen(row) descending, isForChallenge, shape.Quality,
            forChallenge ? row.GetVal("castlecorecost", 0) : shape.Price(0), NCItem.ClassOf(row)
        select row;

    void ShowTip(CastleClassType type, NewOrCanUpTip? tip, bool isSelect)
    {
        // The dot stands for a part that can be unlocked and whose details haven't been opened
        // yet. The selected tab shows none.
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
            // Count is taken before the item is added, so with four to a shelf the items 0, 4, 8
            // and so on show the board.
            item.board.Active = items.Count % perShelf == 0;
            item.Load(row, this);
            items.Add(item);
        }
        // Comes after the loop because the bench prices what is in items. Without animation, since
        // a fresh item remembers a price of 0 and would pulse.
        UpdateUseCount(showAnim: false);
        pages.Fit(items.Count, perPage, NCItemScroll.Object.Rect.Size.Y);
        pages.TurnTo(0);
    }
}
