namespace Keepfall.Game;

/// <summary>A friend invites the player to a fight.</summary>
public sealed class InviteWarDialog : FightOfferDialog;
