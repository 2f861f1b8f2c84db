namespace Keepfall.LocalServer;

/// <summary>The coins that the card 点金指 has paid a player today.</summary>
[SavedAs("gold-touch")]
public sealed class GoldTouch : PlayerRecord
{
    const int Card = 10070;

    public int PaidToday { get; private set; }

    public DateOnly Day { get; private set; }

    /// <summary>Grants the coins that a client reports, up to the day's limit for the card's level. Returns the coins granted.</summary>
    public int Pay(int earned)
    {
        if (earned <= 0 || !Player.Get<Skills>().Levels.TryGetValue(Card, out var level)) return 0;
        var limit = ZMethodTool.SplitEntries(Tables.Parameters.Text("skill_dianjin")).Last(pair => pair[0] <= level)[1];
        var coins = Math.Clamp(limit - PaidToday, 0, earned);
        PaidToday += coins;
        Player.Inventory.Grant(ItemId.Coin, coins);
        return coins;
    }

    protected override void CatchUp()
    {
        if (Player.Today <= Day) return;
        Day = Player.Today;
        PaidToday = 0;
    }
}
