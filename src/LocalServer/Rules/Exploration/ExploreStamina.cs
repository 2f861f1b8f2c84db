namespace Keepfall.LocalServer;

/// <summary>
/// The stamina for exploring. A point comes back every "pve_tili_huifu" seconds up to "pve_tili"; prizes and purchases may exceed that.
/// </summary>
[SavedAs("explore-stamina")]
public sealed class ExploreStamina : PlayerRecord
{
    public const int Item = 1000511;

    public int Count { get; private set; }

    /// <summary>Unix seconds from which the next point is counted. It never moves back, so a clock that does pays nothing twice.</summary>
    [UnixSeconds] public long Since { get; private set; }

    /// <summary>The day of the last purchase, and how many there were.</summary>
    public DateOnly BoughtOn { get; private set; }
    public int Bought { get; private set; }

    public int BoughtToday => BoughtOn == Player.Today ? Bought : 0;

    /// <summary>0 when no point is missing.</summary>
    public int SecondsToNext => Count >= Most ? 0 : (int)Math.Min(Since + Period - Now, Period);

    static int Most => Tables.Parameters.Int("pve_tili");

    static int Period => Tables.Parameters.Int("pve_tili_huifu");

    long Now => Player.Now.ToUnixTimeSeconds();

    public void Buy()
    {
        var prices = Tables.Parameters.Ints("bigmap_tili_buy_gemnum");
        if (Tables.Parameters.Ints("bigmap_tili_buy_info") is not [var points, var times]) throw new InvalidDataException("bigmap_tili_buy_info");
        Refuse.If(BoughtToday >= times, "今日购买次数达到上限");
        Player.Inventory.Pay(ItemId.Gem, prices[Math.Min(BoughtToday, prices.Length - 1)]);
        (BoughtOn, Bought) = (Player.Today, BoughtToday + 1);
        Change(points);
    }

    /// <summary>For <see cref="ExploreStaminaKind"/>; rules go through the inventory.</summary>
    internal void Change(int by)
    {
        // Time doesn't count while it is full.
        if (Count >= Most) Since = Math.Max(Since, Now);
        Count = checked(Count + by);
    }

    protected override void Begin() => Count = Most;

    protected override void CatchUp()
    {
        var periods = (Now - Since) / Period;
        if (Count >= Most || periods <= 0) return;
        Count = (int)Math.Min(Most, Count + periods);
        Since += periods * Period;
    }
}
