namespace Keepfall.Game;

/// <summary>The scene around the home screen and all that opens from it.</summary>
public sealed class MainScene : ScreenScene<MainWidget>
{
    protected override void OnWake()
    {
        // Nobody is logged in when the program goes straight here.
        if (ZUserData.instance is null) SamplePlayer.Enter();
    }

    protected override void OnDestroy()
    {
        if (ZUITool.instance is not { } ui) return;
        ui.UnLoadAllUi(includeOpen: true);
        ui.ClearSCanvas();
    }
}
