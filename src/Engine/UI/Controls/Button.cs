namespace Keepfall.Engine;

/// <summary>Something to click. Code listens to <see cref="Clicked"/>, templates bind calls to <see cref="OnClick"/>.</summary>
public class Button : Control, IPointerClick
{
    /// <summary>Bound in the template. Runs before <see cref="Clicked"/> and isn't affected by <see cref="ForgetClicked"/>.</summary>
    public Callback? OnClick { get; set; }

    /// <summary>Played with every click.</summary>
    public SoundClip? Sound { get; set; }

    public event Action? Clicked;

    /// <summary>Clicks the button from code, even if it isn't interactable.</summary>
    public virtual void Click()
    {
        if (Sound is not null) SoundPlayer.Play(Sound, SoundPlayer.ClickVolume);
        OnClick?.Invoke();
        Clicked?.Invoke();
    }

    /// <summary>Drops all handlers that code added.</summary>
    public void ForgetClicked() => Clicked = null;

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (Interactable && e.Button == PointerButton.Left) Click();
    }
}
