namespace Keepfall.Game;

/// <summary>Asks whether the player really wants to leave the game.</summary>
public sealed class ZExitDialog : DialogBase<ZExitDialog>
{
    public Button sureBtn = null!, concelBtn = null!, maskBtn = null!;

    public void QuiteGame() => WXSDKTool.Exit();

    protected override void OnWake()
    {
        sureBtn.Clicked += QuiteGame;
        concelBtn.Clicked += Close;
        maskBtn.Clicked += Close;
    }
}
