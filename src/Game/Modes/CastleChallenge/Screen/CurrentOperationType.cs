namespace Keepfall.Game;

/// <summary>What the player of a castle challenge is doing.</summary>
public enum CurrentOperationType
{
    None,

    /// <summary>Places the part of a card.</summary>
    Castle,

    /// <summary>Aims a special card.</summary>
    Skill,

    /// <summary>Has chosen a part that stands.</summary>
    ClickPanel,
}
