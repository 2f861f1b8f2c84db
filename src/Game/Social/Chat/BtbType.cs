namespace Keepfall.Game;

/// <summary>The channels of the chat panel and of the guild's home.</summary>
public enum BtbType
{
    World,
    Union,
    System,
    Friend,
    Donate,
}
