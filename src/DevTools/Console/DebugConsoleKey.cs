namespace Keepfall.Game;

/// <summary>Keeps a hidden <see cref="DebugConsole"/> that collects the log from the launch on; F12 shows and hides it.</summary>
public sealed class DebugConsoleKey : Component
{
    SceneObject? console;

    public Template consoleTemplate = null!;

    protected override void OnStart()
    {
        console = consoleTemplate.Create(ZUITool.instance?.Object);
        console.Active = false;
    }

    protected override void OnFrame()
    {
        if (Keys.WentDown(Key.F12) && console.IsLive()) console.Active = !console.Active;
    }
}
