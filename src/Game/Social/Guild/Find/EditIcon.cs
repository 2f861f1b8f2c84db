/*
 * Lets the player pick an emblem from a grid of tiles and hands the choice to a callback on
 * saving. Show fills the grid and selects the tile of the current emblem; clicks move the
 * selection, held in currentTab, and update the large preview. The caller hears nothing until
 * Save, so closing the dialog otherwise leaves its emblem unchanged.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Chooses a guild's emblem.</summary>
public sealed class EditIcon : DialogBase<EditIcon>
{
    const int Chosen = 866;

    const float PopSeconds = .2f, PopFrom = 1.15f;

    public SceneObject emblems = null!;
    public ButtonTemp04 unionIconTemp = null!;
    public Image icon = null!;
    public Button save = null!;

    Action<int>? flush;
    ButtonTemp04? currentTab;

    /// <param name="flush">Gets the emblem that was chosen and saved.</param>
    public static void OpenEditorIcon(int icon, Action<int> flush) => Next()?.Show(icon, flush);

    protected override void OnWake() => save.Clicked += Save;

    void Show(int current, Action<int> flush)
    {
        Load();
        this.flush = flush;
        // Forgets the tile from the last opening. Otherwise, if no tile matched the current
        // emblem, saving would report the old choice, and a click on that tile would be ignored.
        currentTab = null;
        foreach (var (tile, row) in emblems.Fill(unionIconTemp, GamePara.unioniconconfigDic.Values))
        {
            tile.Load(row);
            // The dialog uses its tiles again.
            tile.OnClick -= OnClickTab;
            tile.OnClick += OnClickTab;
            // Calls Select directly rather than the click handler, so the preview doesn't pop when
            // the dialog opens.
            if (tile.iconName == current) Select(tile);
        }
    }

    void OnClickTab(ButtonTemp04 tile)
    {
        if (tile == currentTab) return;
        Select(tile);
        // The preview jumps to 1.15 times its size and shrinks back to 1 within 0.2 seconds.
        icon.Object.Transform.LocalScale = new(PopFrom);
        icon.Object.Transform.Tween(Prop.Zoom, 1, PopSeconds);
    }

    void Select(ButtonTemp04 tile)
    {
        currentTab?.UnSelect();
        currentTab = tile;
        tile.Select();
        icon.Sprite = tile.icon.Sprite;
    }

    void Save()
    {
        Ui.ShowMessage(Language.Get(Chosen));
        // Stays null when no tile matched the current emblem and none was clicked; then there is
        // nothing to report.
        if (currentTab is not null) flush?.Invoke(currentTab.iconName);
        Close();
    }
}
