namespace Keepfall.Game;

/// <summary>A friend invites the player to a fight.</summary>
[Placeholder("invitations")]
public sealed class InviteWarDialog : FightOfferDialog;
