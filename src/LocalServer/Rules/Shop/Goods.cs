namespace Keepfall.LocalServer;

/// <summary>What rows of "shop_conf" and "shop_libao" have in common.</summary>
static class Goods
{
    public const string NotForSale = "这件商品现在买不到";
    const int Money = 2;

    /// <summary>The item behind each "currency_type". Money has none.</summary>
    static readonly Dictionary<int, int> currencies = new() { [0] = ItemId.Coin, [1] = ItemId.Gem, [3] = ItemId.Coupon };

    public static bool CostsMoney(this Row goods) => goods.Int("currency_type") == Money;

    /// <summary>Goods for money are listed only while the till is open.</summary>
    public static bool IsListed(this Row goods, Player player) => !goods.CostsMoney() || player.Realm.Server.Options.Till;

    /// <summary>Refuses goods for money, which go through an order.</summary>
    public static void PayFor(this Player player, Row goods, int amount)
    {
        Refuse.Unless(currencies.TryGetValue(goods.Int("currency_type"), out var currency), NotForSale);
        player.Inventory.Pay(currency, (long)goods.Int("price") * amount);
    }

    /// <summary>The row as clients get it, with one more column.</summary>
    public static Hashtable With(this Row goods, string column, object value) => new(goods.Cells) { [column] = value };

    /// <summary>Reads a parameter such as 2,100|4,150, whose entries are a key and a value.</summary>
    public static Dictionary<int, int> Steps(string parameter) =>
        Tables.Parameters.Text(parameter).Split('|').Select(entry => entry.Split(',')).ToDictionary(entry => int.Parse(entry[0]), entry => int.Parse(entry[1]));
}
