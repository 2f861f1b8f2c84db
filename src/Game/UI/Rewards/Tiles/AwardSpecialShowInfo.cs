namespace Keepfall.Game;

/// <summary>Icon and quality for coin or gem amounts from <paramref name="min"/> up to, but excluding, <paramref name="max"/>.</summary>
public readonly record struct AwardSpecialShowInfo(int min, int max, int quality, string icon);
