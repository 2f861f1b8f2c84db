namespace Keepfall.Game;

/// <summary>The scene around the home screen and all that opens from it.</summary>
public sealed class MainScene : Component
{
    protected override void OnStart() => ZUITool.instance?.OpenWidget<MainWidget>();

    protected override void OnDestroy()
    {
        if (ZUITool.instance is not { } ui) return;
        ui.UnLoadAllUi(includeOpen: true);
        ui.ClearSCanvas();
    }
}
