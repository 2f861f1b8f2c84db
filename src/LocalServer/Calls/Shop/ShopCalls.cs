namespace Keepfall.LocalServer;

/// <summary>Buying and changing currencies.</summary>
static class ShopCalls
{
    const int MostAtOnce = 100;

    /// <summary>The item that each "currency_type" is paid in. Nobody can pay with money here.</summary>
    static readonly Dictionary<int, int> currencies = new() { [0] = ItemId.Coin, [1] = ItemId.Gem, [3] = ItemId.Coupon };

    /// <summary>What is sold without a limit or a rule of its own.</summary>
    static readonly int[] wares = [ItemId.Coupon, ItemId.Coin, ItemId.Gem];

    [Call]
    static void CheckGemWithCoin(Player player, int coins)
    {
        var rate = Tables.Parameters.Int("gem_buy_coin_rate");
        Refuse.Unless(coins > 0 && coins % rate == 0, "兑换数量不对");
        player.Inventory.Pay(ItemId.Gem, coins / rate);
        player.Inventory.Grant(ItemId.Coin, coins);
    }

    /// <param name="page">The shop page that the client shows; the price doesn't depend on it.</param>
    [Call]
    static Hashtable BuyShopItem(Player player, int id, int page, int amount)
    {
        var goods = Tables.Get("shop_conf")[id];
        var item = goods.Int("item");
        Refuse.Unless(currencies.TryGetValue(goods.Int("currency_type"), out var currency) && wares.Contains(item) && goods.Int("price") > 0, "这件商品现在买不到");
        Refuse.Unless(amount is > 0 and <= MostAtOnce, "购买数量不对");
        player.Inventory.Pay(currency, (long)goods.Int("price") * amount);
        return player.Inventory.Grant(item, goods.Int("count") * amount).ToTable();
    }

    [Call]
    static Hashtable BuyHeroFragments(Player player, int count)
    {
        Refuse.Unless(count > 0, "购买数量不对");
        player.Inventory.Pay(ItemId.Gem, (long)count * Tables.Parameters.Int("hero_part_money"));
        return player.Inventory.Grant(ItemId.HeroFragment, count).ToTable();
    }
}
