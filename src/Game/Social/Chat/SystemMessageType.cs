namespace Keepfall.Game;

/// <summary>What the chat panel's log tells about.</summary>
public enum SystemMessageType
{
    Battle = 1,
    Get,
    FriendBattle,
    UnionBattle,
    Buy,
    Mail,
}
