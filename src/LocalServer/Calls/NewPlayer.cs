namespace Keepfall.LocalServer;

/// <summary>What there is to tell about a player who has just begun: no friends, no guild, nothing bought.</summary>
static class NewPlayer
{
    public static object? Empty(Session session, object?[] arguments) => Array.Empty<object?>();

    public static object? None(Session session, object?[] arguments) => null;
}
