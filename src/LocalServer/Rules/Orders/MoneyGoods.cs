namespace Keepfall.LocalServer;

/// <summary>What an order may ask for, and what it brings.</summary>
static class MoneyGoods
{
    /// <summary>Refuses goods that the player can't buy now. Runs when the order is placed, and again before its delivery.</summary>
    public static void Check(Player player, int id)
    {
        var pack = Tables.Get("shop_libao").Find(id);
        Refuse.Unless((pack ?? Tables.Get("shop_conf").Find(id))?.CostsMoney() == true, Goods.NotForSale);
        if (pack is not null) player.Get<Packs>().Check(pack, 1);
    }

    /// <summary>Takes the price from the purse, grants the goods and returns what arrived.</summary>
    public static Prizes Deliver(Player player, int id)
    {
        var pack = Tables.Get("shop_libao").Find(id);
        var goods = pack ?? Tables.Get("shop_conf")[id];
        player.Get<Purse>().Pay(goods.Int("price"));
        player.Get<Purchases>().MoneySpent += goods.Int("price");
        return pack is null ? new Shelves(player).Deliver(goods, 1) : player.Get<Packs>().Deliver(pack, 1);
    }
}
