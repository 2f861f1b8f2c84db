namespace Keepfall.Game;

/// <summary>Another player challenges this one.</summary>
[Placeholder("invitations")]
public sealed class GetChallengeDialog : FightOfferDialog;
