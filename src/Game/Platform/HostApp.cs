/*
 * Holds the one host that HostClass.Call forwards to, a DesktopHost until another is assigned.
 */
namespace Keepfall.Game;

public static class HostApp
{
    public static IHostApp Current { get; set; } = new DesktopHost();
}
