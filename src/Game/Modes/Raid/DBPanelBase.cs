namespace Keepfall.Game;

/// <summary>Base of the panels over a screen: they fade in and out, and are used again as long as the screen lives.</summary>
public abstract class DBPanelBase : Component
{
    Action? resumeGlitter;
    Tween fade;

    /// <summary>The backdrop; a click on it closes the panel.</summary>
    public Button? btn_mask;

    CanvasGroup Group => field ??= Object.GetOrAdd<CanvasGroup>();

    public virtual void Open()
    {
        ZSoundTool.PlaySound("Panel_Open");
        Object.Active = true;
        Group.BlocksRaycasts = true;
        fade.Stop();
        fade = Group.FadeIn();
        resumeGlitter = CastleChallengeTopUI.StopGlitter();
    }

    public virtual void Close()
    {
        ZSoundTool.PlaySound("Panel_Close");
        Group.BlocksRaycasts = false;
        fade.Stop();
        fade = Group.FadeOut(DialogFades.InSeconds).WhenDone(() => Object.Active = false);
        resumeGlitter?.Invoke();
    }

    protected override void OnWake() => btn_mask?.Clicked += () => Close();
}
