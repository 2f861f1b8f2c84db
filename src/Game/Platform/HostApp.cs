namespace Keepfall.Game;

public static class HostApp
{
    static HostApp() => World.OnReset(static () => Current = new DesktopHost());

    public static IHostApp Current { get; set; } = new DesktopHost();
}
