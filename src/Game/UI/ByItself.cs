namespace Keepfall.Game;

/// <summary>What opens without the player's doing. Of several that wait, the first of these comes first.</summary>
public enum ByItself
{
    NextPrize,
    NextChest,
    Unlock,
    Story,
    Invitation,
    RaidInvitation,
    Guide,
    Challenge,
}
