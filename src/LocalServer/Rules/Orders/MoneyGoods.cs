namespace Keepfall.LocalServer;

/// <summary>What an order may ask for, and what it brings.</summary>
// PENDING(shop): gift packs with their limits, and the bonus of a first purchase.
static class MoneyGoods
{
    const int Money = 2;

    /// <summary>Refuses goods that the player can't buy now. Runs when the order is placed, and again before its delivery.</summary>
    public static void Check(Player player, int id) => Refuse.Unless(Tables.Get("shop_conf").Find(id)?.Int("currency_type") == Money, "这件商品现在买不到");

    /// <summary>Grants the goods and returns what arrived.</summary>
    public static Prizes Deliver(Player player, int id)
    {
        var goods = Tables.Get("shop_conf")[id];
        return player.Inventory.Grant(goods.Int("item"), goods.Int("count"));
    }
}
