namespace Keepfall.LocalServer;

/// <summary>
/// The buff gifts of "shop_buff". Each raises the amount of one item in chests while it lasts. The coin buff instead multiplies the coins of a
/// number of duels.
/// </summary>
[SavedAs("buffs")]
public sealed class Buffs : PlayerRecord
{
    public const int CoinBuff = 200103;

    /// <summary>By gift, in Unix seconds.</summary>
    public Dictionary<int, long> Ends { get; } = [];

    /// <summary>The duels that are left to the coin buff.</summary>
    public int CoinDuels { get; private set; }

    /// <summary>The coin buff's number of duels, and its factor.</summary>
    static int[] CoinTerms => Tables.Parameters.Ints("coinbuff_maxusetime");

    public bool Holds(int gift) => Ends.GetValueOrDefault(gift) > Player.Now.ToUnixTimeSeconds() && (gift != CoinBuff || CoinDuels > 0);

    public void Buy(int id)
    {
        var gift = Tables.Get("shop_buff")[id];
        Refuse.If(Holds(id), "这项增益还在生效");
        Player.PayFor(gift, 1);
        Ends[id] = Player.Now.AddHours(gift.Int("hours")).ToUnixTimeSeconds();
        if (id == CoinBuff) CoinDuels = CoinTerms[0];
    }

    /// <summary>The amount of an item in a chest, with the buffs that run.</summary>
    public int InChest(int item, int count) =>
        count + Tables.Get("shop_buff").Where(gift => gift.Int("item") == item && Holds(gift.Id)).Sum(gift => count * gift.Int("percent") / 100);

    /// <summary>Uses up one duel of the coin buff. Grants the coins that it adds, and returns their number.</summary>
    /// <param name="coins">What the duel pays without the buff.</param>
    public int PayDuel(int coins)
    {
        if (coins == 0 || !Holds(CoinBuff)) return 0;
        CoinDuels--;
        return Player.Inventory.Grant(ItemId.Coin, coins * (CoinTerms[1] - 1)).CountOf(ItemId.Coin);
    }
}
