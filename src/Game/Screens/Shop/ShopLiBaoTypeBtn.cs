/*
 * A tab button that runs an action when clicked; the handler is attached once, on waking, and
 * reads whatever action the latest Load stored.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A tab: of a type of gift packs, of a resource, of an offer.</summary>
public class ShopLiBaoTypeBtn : Component
{
    static readonly Color _normalText = Color.Parse("A3D6D5"), _selectedText = Color.White;

    public Label butText = null!;
    public SceneObject selected = null!;

    Action? clicked;

    public void Load(string name, SystemType systemType, params string[] parameters) => Load(name, () => Ui.SkipWidget(systemType, parameters));

    public void Load(string name, Action clicked)
    {
        this.clicked = clicked;
        butText.Text = name;
    }

    public void Select(bool on)
    {
        // Tested before the marker changes, so the punch plays only on the step from unselected to
        // selected; selecting the same tab again keeps it still.
        if (on && !selected.Active) Transform.Punch(Prop.Angle, 4, .4f, count: 3);
        selected.Active = on;
        butText.Color = on ? _selectedText : _normalText;
    }

    protected override void OnWake() => Get<Button>()!.Clicked += () => clicked?.Invoke();
}
