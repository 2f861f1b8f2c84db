namespace Keepfall.Game;

/// <summary>A friend whom the player has brought.</summary>
public sealed class BeInvitedPlayerItem : FriendTemp;
