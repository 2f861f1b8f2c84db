namespace Keepfall.Game;

/// <summary>The kind of a castle challenge level, as in "type" of its row.</summary>
public enum PVELevelType
{
    Normal,
    Elite,
    Special,
    Boss,

    /// <summary>A sign for levels to come. It can't be chosen.</summary>
    Unlock,

    /// <summary>Goes on until the player falls or leaves, and ranks him.</summary>
    Endless,
}
