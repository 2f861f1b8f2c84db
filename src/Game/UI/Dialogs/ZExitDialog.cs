namespace Keepfall.Game;

/// <summary>Asks whether the player really wants to leave the game.</summary>
public sealed class ZExitDialog : DialogBase<ZExitDialog>
{
    public Button sureBtn = null!, concelBtn = null!, maskBtn = null!;

    /// <summary>The body, which shrinks when the dialog closes.</summary>
    public UiRect frame = null!;

    public void QuiteGame() => WXSDKTool.Exit();

    public override void Close(float timeOut, bool anim = true, bool sound = true)
    {
        frame.StopTweens();
        if (anim) frame.Tween(Prop.Zoom, 0, .2f);
        base.Close(timeOut, anim, sound);
    }

    protected override void OnWake()
    {
        sureBtn.Clicked += QuiteGame;
        concelBtn.Clicked += Close;
        maskBtn.Clicked += Close;
    }
}
