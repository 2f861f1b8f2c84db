namespace Keepfall.Game;

/// <summary>A change of the player's place in a ranking, as it is shown.</summary>
public sealed record RankChangeTipsInfo(string rankName, string lastRank, string currentRank);
