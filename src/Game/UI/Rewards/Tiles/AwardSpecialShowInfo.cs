namespace Keepfall.Game;

/// <summary>How amounts of coins or gems from <paramref name="min"/> up to, but without, <paramref name="max"/> look.</summary>
public readonly record struct AwardSpecialShowInfo(int min, int max, int quality, string icon);
