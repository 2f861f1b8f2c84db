namespace Keepfall.LocalServer;

/// <summary>Pays gems for what the player's orders were priced at. The till took no money for them, which the client's panel says.</summary>
[SavedAs("rebates")]
public sealed class Rebates : PlayerRecord
{
    /// <summary>What all rebates so far were for, in hundredths.</summary>
    public int Paid { get; private set; }

    /// <summary>What the latest was for; 0 before the first.</summary>
    public int Latest { get; private set; }

    /// <summary>What the next is for.</summary>
    public int Due => Player.Get<Purchases>().MoneySpent - Paid;

    public Prizes Claim()
    {
        Refuse.Unless(Due > 0, "没有可以返还的宝石");
        Latest = Due;
        Paid += Latest;
        return Player.Inventory.Grant(ItemId.Gem, GamePara.RebateGems(Latest));
    }
}
