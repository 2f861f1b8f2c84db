namespace Keepfall.Game;

/// <summary>Builds the castles of a fight on its map.</summary>
public static class LoadMap
{
    /// <summary>Rows of a castle's grid.</summary>
    public static int NCHeight;
}
