namespace Keepfall.Game;

/// <summary>The raid room that the player is in.</summary>
[Placeholder("boss raid")]
public static class RoomData
{
    /// <summary>The room is the player's own.</summary>
    [OfPlayer] public static bool isMaster;
}
