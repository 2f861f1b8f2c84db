/*
 * Runs the pedestal picker from opening to saving. Show builds a tile for each listed skin and
 * opens the first page; a tile's click comes back through Choose, which writes the skin into the
 * editor's castle data and redraws. Close compares the skin now in use with the one at opening,
 * sends only a real change, and puts the old one back if the server refuses it.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Chooses the edited castle's pedestal. The castle shows a choice at once; the server learns it when the dialog closes.</summary>
public sealed class PedestalSkinDialog : Component
{
    const int PerPage = 4;
    const float MoveTime = .2f;

    readonly List<PedestalSkinItem> tiles = [];
    PartWidget editor = null!;
    /// <summary>
    /// The skin in use at opening: Close compares against it and falls back to it.
    /// </summary>
    int shownWith;
    /// <summary>
    /// True from Close until the next Show, so a click during the shrinking can't change the skin
    /// after it was sent.
    /// </summary>
    bool closing;

    public UiRect pedestal_Skin_BG = null!;
    public SceneObject page = null!;
    public PedestalSkinItem skin_Item_Game = null!;
    public Button last_But = null!, next_But = null!, mask_But = null!;
    public Label current_Page_Text = null!;

    public int Current_Page_Index { get; private set; }

    /// <summary>
    /// A stored 0 means that no skin was chosen, so the default one counts as in use.
    /// </summary>
    int CurrentUseSkin => editor.PedestalSkin is not 0 and var skin ? skin : GamePara.GetDefaultPedestalSkin();

    public void Show(PartWidget of)
    {
        editor = of;
        closing = false;
        shownWith = CurrentUseSkin;
        Object.Active = true;
        pedestal_Skin_BG.LocalScale = Vector3.Zero;
        pedestal_Skin_BG.Tween(Prop.Scale, Vector3.One, MoveTime).With(Ease.BackOut);
        page.ClearChildren();
        tiles.Clear();
        foreach (var skin in PedestalSkinInfo.Listed(shownWith))
        {
            tiles.Add(skin_Item_Game.CopyShown(page));
            tiles[^1].Load(skin, editor.castleLv, Choose, jump => PartWidget.SkipToSkin(jump, Close));
        }
        ChangePageDisplay(0);
    }

    public void Close()
    {
        if (closing) return;
        closing = true;
        pedestal_Skin_BG.StopTweens();
        pedestal_Skin_BG.Tween(Prop.Scale, Vector3.Zero, MoveTime).WhenDone(() => Object.Active = false);
        if (CurrentUseSkin == shownWith) return;
        // Copied now, because the reply may come after another Show has replaced shownWith or the
        // editor has moved to another index.
        var (index, old) = (editor.index, shownWith);
        ZUserData.instance?.UpdatePedestalSkin(index, CurrentUseSkin, editor.currentCastleData.GetVal("castle_type", 0), code =>
        {
            if (code != 0 && editor.IsLive() && editor.index == index) SwichSkin(old);
        });
    }

    protected override void OnWake()
    {
        last_But.AddListener(() => ChangePageDisplay(Current_Page_Index - 1), UISoundType.按钮开关);
        next_But.AddListener(() => ChangePageDisplay(Current_Page_Index + 1), UISoundType.按钮开关);
        mask_But.AddListener(Close, "Panel_Close");
    }

    void ChangePageDisplay(int index)
    {
        // Rounds up: 9 tiles give (9 + 3) / 4 = 3 pages, 8 give 2. The index isn't clamped here;
        // hiding the buttons at both ends keeps it in range.
        var pages = (tiles.Count + PerPage - 1) / PerPage;
        if (index != Current_Page_Index) SlidePage(Math.Sign(index - Current_Page_Index));
        Current_Page_Index = index;
        last_But.Object.Active = index > 0;
        next_But.Object.Active = index < pages - 1;
        current_Page_Text.Text = $"{index + 1}/{pages}";
        foreach (var (place, tile) in tiles.Index())
        {
            // Whole division gives the page: tile 5 is on page 5 / 4 = 1, the second.
            tile.Object.Active = place / PerPage == index;
            tile.pedestal_Use_BG.Active = tile.ID == CurrentUseSkin;
        }
    }

    /// <param name="side">Where the page comes from: 1 the right, -1 the left.</param>
    void SlidePage(int side)
    {
        page.Rect.StopTweens();
        page.Rect.AnchoredPosition = new(side * page.Rect.Size.X, 0);
        page.Rect.Tween(Prop.AnchoredX, 0, MoveTime);
    }

    void SwichSkin(int id)
    {
        // Must precede the redraw, which marks the tile that matches CurrentUseSkin.
        editor.currentCastleData?["castle_skin" + editor.index] = id;
        ChangePageDisplay(Current_Page_Index);
        editor.LoadAnima();
    }

    void Choose(int id)
    {
        if (!closing) SwichSkin(id);
    }
}
