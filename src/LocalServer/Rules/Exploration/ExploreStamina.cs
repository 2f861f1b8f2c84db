namespace Keepfall.LocalServer;

/// <summary>The stamina for exploring, of which more can be bought each day.</summary>
[SavedAs("explore-stamina")]
public sealed class ExploreStamina : Refill
{
    public const int Item = 1000511;

    /// <summary>The day of the last purchase, and how many there were.</summary>
    public DateOnly BoughtOn { get; private set; }
    public int Bought { get; private set; }

    public int BoughtToday => BoughtOn == Player.Today ? Bought : 0;

    protected override int Most => Tables.Parameters.Int("pve_tili");

    protected override int Period => Tables.Parameters.Int("pve_tili_huifu");

    public void Buy()
    {
        var prices = Tables.Parameters.Ints("bigmap_tili_buy_gemnum");
        if (Tables.Parameters.Ints("bigmap_tili_buy_info") is not [var points, var times]) throw new InvalidDataException("bigmap_tili_buy_info");
        Refuse.If(BoughtToday >= times, "今日购买次数达到上限");
        Player.Inventory.Pay(ItemId.Gem, prices[Math.Min(BoughtToday, prices.Length - 1)]);
        (BoughtOn, Bought) = (Player.Today, BoughtToday + 1);
        Change(points);
    }
}
