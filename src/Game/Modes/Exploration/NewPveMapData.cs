namespace Keepfall.Game;

/// <summary>Where on the exploration's maps the player is.</summary>
[Placeholder("exploration")]
public static class NewPveMapData
{
    public static int MAP_ID = 1, LEVEL_ID = 1;

    /// <summary>Both as the key of the map's rows, such as 3_1.</summary>
    public static string LOAD_MAP_ID = "1_1";

    [OfPlayer] public static List<string> KILLED_MONSTER_ID = [];
}
