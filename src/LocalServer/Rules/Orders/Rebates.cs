namespace Keepfall.LocalServer;

/// <summary>Pays gems for what the player's orders were priced at. That was play money, which the client's panel says.</summary>
[SavedAs("rebates")]
public sealed class Rebates : PlayerRecord
{
    /// <summary>The sum of orders that rebates were paid for, in hundredths of a yuan.</summary>
    public int Paid { get; private set; }

    /// <summary>The part of it that the latest rebate was for.</summary>
    public int Latest { get; private set; }

    /// <summary>The sum of orders that no rebate was paid for yet.</summary>
    public int Due => Player.Get<Purchases>().MoneySpent - Paid;

    public Prizes Claim()
    {
        Refuse.Unless(Due > 0, "没有可以返还的宝石");
        Latest = Due;
        Paid += Latest;
        return Player.Inventory.Grant(ItemId.Gem, GamePara.RebateGems(Latest));
    }
}
