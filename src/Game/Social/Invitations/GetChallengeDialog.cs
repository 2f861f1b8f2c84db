namespace Keepfall.Game;

/// <summary>Another player challenges this one.</summary>
public sealed class GetChallengeDialog : FightOfferDialog;
