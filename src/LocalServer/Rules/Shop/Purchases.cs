namespace Keepfall.LocalServer;

/// <summary>What a player has bought, as far as limits and bonuses depend on it.</summary>
[SavedAs("purchases")]
public sealed class Purchases : PlayerRecord
{
    /// <summary>How many, by the id of the goods.</summary>
    public Dictionary<int, int> Ever { get; } = [];

    public Dictionary<int, int> Today { get; } = [];

    public DateOnly Day { get; private set; }

    /// <summary>In hundredths.</summary>
    public int MoneySpent { get; set; }

    public void Note(int goods, int amount)
    {
        Ever[goods] = Ever.GetValueOrDefault(goods) + amount;
        Today[goods] = Today.GetValueOrDefault(goods) + amount;
    }

    protected override void CatchUp()
    {
        if (Player.Today <= Day) return;
        Day = Player.Today;
        Today.Clear();
    }
}
