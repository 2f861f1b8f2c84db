namespace Keepfall.Game;

/// <summary>Where on the exploration's maps the player is.</summary>
[Placeholder("exploration")]
public static class NewPveMapData
{
    public static int MAP_ID = 1, LEVEL_ID = 1;
}
