namespace Keepfall.Game;

/// <summary>The scene around the home screen and all that opens from it.</summary>
public sealed class MainScene : ScreenScene<MainWidget>
{
    protected override void OnWake()
    {
        // Somebody plays even when no server has told who.
        if (ZUserData.instance?.userInfo is null) SamplePlayer.Enter();
    }

    protected override void OnDestroy()
    {
        if (ZUITool.instance is not { } ui) return;
        ui.UnLoadAllUi(includeOpen: true);
        ui.ClearSCanvas();
    }
}
