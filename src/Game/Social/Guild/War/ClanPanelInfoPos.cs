namespace Keepfall.Game;

/// <summary>Whose line-up is shown.</summary>
public enum ClanPanelInfoPos
{
    /// <summary>The player's own.</summary>
    Left,

    /// <summary>The defender of a castle of his guild.</summary>
    Center,

    /// <summary>The defender of an enemy castle.</summary>
    Right,
}
