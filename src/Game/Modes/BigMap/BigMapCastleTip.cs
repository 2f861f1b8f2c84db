namespace Keepfall.Game;

/// <summary>Points to the castle of the big map that the player should take next.</summary>
[Placeholder("big map")]
public static class BigMapCastleTip
{
    /// <summary>The castles in the order in which the player should take them.</summary>
    public static List<int> CASTLE_ORDER = [45, 43, 44, 46];

    /// <summary>The map object ("bigmap_goods") of each castle in <see cref="CASTLE_ORDER"/>.</summary>
    public static List<int> CASTLE_ORDER_GOODS = [];

    /// <summary>The first castle in that order that the player doesn't hold; 0 when he holds all.</summary>
    public static int NEXT_ID;
}
