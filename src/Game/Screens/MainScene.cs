namespace Keepfall.Game;

/// <summary>The scene around the home screen.</summary>
public sealed class MainScene : Component
{
    protected override void OnStart() => ZUITool.instance?.OpenWidget<MainWidget>();
}
