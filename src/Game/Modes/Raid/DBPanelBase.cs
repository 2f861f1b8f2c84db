namespace Keepfall.Game;

/// <summary>Base of the panels over a screen: they fade in and out, and are used again as long as the screen lives.</summary>
public abstract class DBPanelBase : Component
{
    CastleChallengeTopUI[] tops = [];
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
        tops = [.. World.FindAll<CastleChallengeTopUI>()];
        foreach (var top in tops) top.SetEffShow(false);
    }

    public virtual void Close()
    {
        ZSoundTool.PlaySound("Panel_Close");
        Group.BlocksRaycasts = false;
        fade.Stop();
        fade = Group.FadeOut().WhenDone(() => Object.Active = false);
        foreach (var top in tops) top.Live()?.SetEffShow(true);
    }

    protected override void OnWake() => btn_mask?.Clicked += () => Close();
}
