namespace Keepfall.Engine;

/// <summary>Something to click. Code listens to <see cref="Clicked"/>, templates bind calls to <see cref="OnClick"/>.</summary>
public class Button : Control, IPointerClick
{
    /// <summary>The calls that the template bound; they come first and stay whatever code does.</summary>
    public Callback? OnClick { get; set; }

    /// <summary>Played with every click.</summary>
    public SoundClip? Sound { get; set; }

    /// <summary>To hold a handler once, take it away before adding it. Handlers may leave while they are called.</summary>
    public event Action? Clicked;

    /// <summary>Clicks the button from code, also while the player can't.</summary>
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
