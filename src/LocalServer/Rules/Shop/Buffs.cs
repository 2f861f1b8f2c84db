namespace Keepfall.LocalServer;

/// <summary>The buff gifts of "shop_buff". Each raises one item in chests for "hours", but for the coin buff, which multiplies the coins of some duels.</summary>
[SavedAs("buffs")]
public sealed class Buffs : PlayerRecord
{
    public const int CoinBuff = 200103;

    /// <summary>By gift, in Unix seconds.</summary>
    public Dictionary<int, long> Ends { get; } = [];

    /// <summary>The duels that the coin buff still pays for.</summary>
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

    /// <summary>Uses up one duel of the coin buff, and grants and returns what it adds to so many coins.</summary>
    public int PayDuel(int coins)
    {
        if (coins == 0 || !Holds(CoinBuff)) return 0;
        CoinDuels--;
        return Player.Inventory.Grant(ItemId.Coin, coins * (CoinTerms[1] - 1)).CountOf(ItemId.Coin);
    }
}
