namespace Keepfall.Game;

/// <summary>A player in a ranking by points, for templates that tell it from other rankings.</summary>
public sealed class NewRankListTemp : RankPlayerTemp;
