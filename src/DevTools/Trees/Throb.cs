namespace Keepfall.Game;

/// <summary>The highlight pulse of nodes and links: once a second for five seconds.</summary>
static class Throb
{
    const float Length = 5;

    /// <summary>From 0 up to 1 in each second; null once it is over or when it never began.</summary>
    public static float? Strength(float? since) => Time.UnscaledNow - since is { } passed and <= Length ? passed % 1 : null;
}
