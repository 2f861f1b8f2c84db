namespace Keepfall.Game;

/// <summary>A scene that shows one screen.</summary>
public abstract class ScreenScene<T> : Component where T : ZWidget<T>
{
    protected override void OnStart() => ZUITool.instance?.OpenWidget<T>();
}
