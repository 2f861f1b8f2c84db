namespace Keepfall.Game;

/// <summary>A tip that its button shows, and that any further click hides.</summary>
public sealed class MainWidetClickTip : Component
{
    public Button btn_timer = null!;

    /// <summary>An invisible button in the tip that covers the whole screen.</summary>
    public Button btn_tipmask = null!;
    public SceneObject img_tip = null!;

    public void ClickTimer() => img_tip.Active = !img_tip.Active;

    public void ClickMask() => img_tip.Active = false;

    protected override void OnWake()
    {
        btn_timer.Clicked += ClickTimer;
        btn_tipmask.Clicked += ClickMask;
        ClickMask();
    }
}
