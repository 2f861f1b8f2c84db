/*
 * A click only reports the tab to the handler given in Load; the look stays as it is until the
 * owner calls Select and UnSelect, as JBSHelpPanel does.
 */
namespace Keepfall.Game;

/// <summary>A tab that looks pressed in while its page is shown.</summary>
public sealed class JBSButton : Component
{
    static readonly Color selected = Color.Parse("#213337"), other = Color.Parse("#628488");

    public Button btn = null!;
    public Image ground = null!;
    public Sprite inUse = null!, unUse = null!;
    public Label text = null!;

    Action<JBSButton>? OnClick;

    public void Load(string label, Action<JBSButton> onClick)
    {
        text.Text = label;
        OnClick = onClick;
        UnSelect();
    }

    public void Select() => Show(inUse, selected);

    public void UnSelect() => Show(unUse, other);

    /// <summary>
    /// Added once and reads OnClick at the click, so a tab that is loaded again calls only its
    /// newest handler.
    /// </summary>
    protected override void OnWake() => btn.AddListener(() => OnClick?.Invoke(this), "Btn_TagSwitch");

    void Show(Sprite sprite, Color color)
    {
        ground.Sprite = sprite;
        text.Color = color;
    }
}
