namespace Keepfall.Game;

/// <summary>Base of dialogs that are destroyed when closed.</summary>
public abstract class OnceDialog : Component
{
    CanvasGroup group = null!;
    bool closing;

    /// <summary>The backdrop; a click on it closes the dialog.</summary>
    public Button maskBut = null!;

    public event Action? OnClose;

    protected virtual string OpeningSound => "Panel_Open";

    protected virtual string ClosingSound => "Panel_Close";

    public virtual void Close()
    {
        if (closing) return;
        closing = true;
        group.BlocksRaycasts = false;
        ZSoundTool.PlaySound(ClosingSound);
        Leave(group).WhenDone(Object.Destroy);
        OnClose?.Invoke();
    }

    protected override void OnWake()
    {
        group = Object.GetOrAdd<CanvasGroup>();
        maskBut.Clicked += Close;
    }

    protected void FadeIn(float seconds = DialogFades.InSeconds)
    {
        ZSoundTool.PlaySound(OpeningSound);
        group.FadeIn(seconds);
    }

    /// <summary>How the dialog goes. It is destroyed when that has ended.</summary>
    protected virtual Tween Leave(CanvasGroup group) => group.FadeOut();
}
