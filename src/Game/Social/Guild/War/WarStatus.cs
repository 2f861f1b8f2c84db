namespace Keepfall.Game;

/// <summary>How much of a castle stands in the war between guilds.</summary>
public enum WarStatus
{
    待攻打,
    攻打中,
    已占领,
}
