namespace Keepfall.Game;

/// <summary>What a row of the guild's chat is.</summary>
public enum UnionChatType
{
    Normal = 0,

    /// <summary>Somebody joined or left.</summary>
    NewMember = 1,

    /// <summary>An offer to fight, or its end.</summary>
    Fight = 3,
}
