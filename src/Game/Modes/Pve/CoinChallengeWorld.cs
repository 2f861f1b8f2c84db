/*
 * Keeps the coin challenge's level data and world in static fields, one of each, null until
 * assigned.
 */
namespace Keepfall.Game;

/// <summary>The world of the coin challenge.</summary>
[Placeholder("coin challenge")]
public static class CoinChallengeWorld
{
    public static NewPveData? levelData;

    public static TSWorld? instance;

    public static void StartCoinChallengeWorld() { }

    public static void StopCoinChallenge() { }
}
