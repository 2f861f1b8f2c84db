namespace Keepfall.Game;

/// <summary>What a row of the guild's chat is.</summary>
public enum UnionChatType
{
    Normal = 0,

    /// <summary>Somebody joined or left.</summary>
    NewMember = 1,

    /// <summary>Somebody asks for fragments. Only the drawer over the castle war shows it.</summary>
    Request = 2,

    /// <summary>An offer to fight, or its end.</summary>
    Fight = 3,
}
