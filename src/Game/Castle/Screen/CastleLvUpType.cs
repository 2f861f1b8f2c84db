namespace Keepfall.Game;

public enum CastleLvUpType
{
    /// <summary>The values count up from those of the level before.</summary>
    LvUp,
    /// <summary>Only the level's own values.</summary>
    Info,
}
