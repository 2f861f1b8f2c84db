namespace Keepfall.Game;

/// <summary>Base of dialogs that are destroyed when closed.</summary>
public abstract class OnceDialog : Component
{
    CanvasGroup group = null!;
    bool closing;

    /// <summary>The backdrop; a click on it closes the dialog.</summary>
    public Button maskBut = null!;

    public event Action? OnClose;

    public virtual void Close()
    {
        if (closing) return;
        closing = true;
        group.BlocksRaycasts = false;
        ZSoundTool.PlaySound("Panel_Close");
        group.FadeOut().WhenDone(Object.Destroy);
        OnClose?.Invoke();
    }

    protected override void OnWake()
    {
        group = Object.GetOrAdd<CanvasGroup>();
        maskBut.Clicked += Close;
    }

    protected void FadeIn()
    {
        ZSoundTool.PlaySound("Panel_Open");
        group.FadeIn();
    }
}
