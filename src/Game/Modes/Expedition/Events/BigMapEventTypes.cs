namespace Keepfall.Game;

public static class BigMapEventTypes
{
    /// <summary>It brings goods. All other events change stamina or power.</summary>
    public static bool BringsGoods(this BigMapEventType type) =>
        type is >= BigMapEventType.GetCoin and <= BigMapEventType.GetLegendPlugin or BigMapEventType.GetGem;
}
