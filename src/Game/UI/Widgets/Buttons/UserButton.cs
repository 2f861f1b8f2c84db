/*
 * Swaps sprite and label colour together when told to, and passes itself to click listeners so
 * that one handler can serve several tabs.
 */
namespace Keepfall.Game;

/// <summary>A tab with two sprites. A click only raises <see cref="OnClickBtn"/>; the screen sets the selection.</summary>
public sealed class UserButton : Component
{
    static readonly Color chosen = Color.Parse("FFEBC1"), quiet = Color.Parse("7A7C81");

    public Sprite unSelect = null!, Select = null!;
    public Button button = null!;
    public Label text = null!;

    public event QelEvent<UserButton>? OnClickBtn;

    public void Selected() => Show(Select, chosen);

    public void UnSelected() => Show(unSelect, quiet);

    protected override void OnWake()
    {
        button.Clicked += () =>
        {
            // Listeners run before the sound, so an exception in one leaves the click silent.
            OnClickBtn?.Invoke(this);
            ZSoundTool.PlaySound("Btn_TagSwitch");
        };
        // Waking draws the unselected look, overwriting any Selected call made earlier.
        UnSelected();
    }

    void Show(Sprite face, Color color)
    {
        button.Get<Image>()!.Sprite = face;
        text.Color = color;
    }
}
