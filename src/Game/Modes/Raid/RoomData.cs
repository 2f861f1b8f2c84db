namespace Keepfall.Game;

/// <summary>The raid room that the player is in. The values stay after he has left it.</summary>
public static class RoomData
{
    /// <summary>The two were matched, so they only wait for the fight.</summary>
    [OfPlayer] public static bool isMatch;

    /// <summary>The room is the player's own.</summary>
    [OfPlayer] public static bool isMaster;

    [OfPlayer] public static int roomId;

    /// <summary>The place of its castle in the table, from 1.</summary>
    [OfPlayer] public static int castleId;
}
