namespace Keepfall.Game;

/// <summary>Leads from castle to castle on the large map.</summary>
[Placeholder("big map")]
public static class BigMapCastleTip
{
    /// <summary>The castles in the order in which they are to be taken.</summary>
    public static List<int> CASTLE_ORDER = [45, 43, 44, 46];

    /// <summary>Where those stand on the map.</summary>
    public static List<int> CASTLE_ORDER_GOODS = [];

    /// <summary>The first of those that the player doesn't hold; 0 when all are held.</summary>
    public static int NEXT_ID;
}
