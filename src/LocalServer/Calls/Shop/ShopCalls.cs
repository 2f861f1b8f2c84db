namespace Keepfall.LocalServer;

/// <summary>Buying and changing currencies.</summary>
static class ShopCalls
{
    /// <summary>The shelves, and the choices that the player has paid for but not made.</summary>
    [Call]
    static Hashtable GetShopAllFormation(Player player)
    {
        var shelves = new Shelves(player);
        var cards = player.Inventory.Held(PrizeType.choose_card).Select(card => $"{card},{player.Inventory.Count(card)}");
        Hashtable shop = new()
        {
            ["blackmarket"] = Page(Shelves.Deals),
            ["goldshopper"] = Page(Shelves.Coins),
            ["gemshopper"] = Page(Shelves.Gems),
            ["rmbshopper"] = Page(Shelves.Coupons),
            ["boxshopper"] = Rows(Shelves.Chests),
            ["first_pay_gem_str"] = string.Join(',', shelves.BonusesUsed),
            ["choose_card"] = string.Join('|', cards),
        };
        if (PackCalls.Unclaimed(player) is { } pack) shop["unclaimed_pack"] = pack;
        return shop;

        Hashtable Page(int shelf) => new() { [0] = Rows(shelf) };

        List<Hashtable> Rows(int shelf) => [.. shelves.On(shelf).Select(goods =>
        {
            var row = goods.With("buy_count", shelves.Left(goods));
            if (shelf == Shelves.Chests) row["item"] = row["box_id"] = shelves.ItemOf(goods);
            return row;
        })];
    }

    [Call]
    static void CheckGemWithCoin(Player player, int coins)
    {
        var rate = Tables.Parameters.Int("gem_buy_coin_rate");
        Refuse.Unless(coins > 0 && coins % rate == 0, "兑换数量不对");
        player.Inventory.Pay(ItemId.Gem, coins / rate);
        player.Inventory.Grant(ItemId.Coin, coins);
    }

    /// <param name="page">The shop page that the client shows; the price doesn't depend on it.</param>
    /// <param name="hero">Comes with chests, whose contents don't depend on it.</param>
    /// <returns>For chests, all their contents as one table.</returns>
    [Call]
    static Hashtable BuyShopItem(Player player, int id, int page, int amount, int hero = 0) => new Shelves(player).Buy(id, amount).Unpacked.ToTable();

    [Call]
    static Hashtable BuyHeroFragments(Player player, int count)
    {
        Refuse.Unless(count > 0, "购买数量不对");
        player.Inventory.Pay(ItemId.Gem, (long)count * Tables.Parameters.Int("hero_part_money"));
        return player.Inventory.Grant(ItemId.HeroFragment, count).ToTable();
    }
}
