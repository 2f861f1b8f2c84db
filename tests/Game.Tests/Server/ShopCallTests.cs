/*
 * Buying coins with gems, as shop goods or by amount, takes the table's price and refuses amounts
 * out of range.
 */
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class ShopCallTests : ServerTest
{
    [Fact]
    public void Coins_are_bought_at_the_tables_price_and_never_on_credit()
    {
        var ann = LogIn();
        var goods = Tables.Get("shop_conf").First(row => row.Int("item", 0) == ItemId.Coin && row.Int("currency_type") == 1);
        ann.Grant(ItemId.Gem, 2 * goods.Int("price"));

        ann.Call("BuyShopItem", goods.Id, 3, 2);
        ann.Call("CheckGemWithCoin", 1000);
        Assert.All([-50, 0, 1, 100_000], coins => ann.Refused("CheckGemWithCoin", coins));
        Assert.All([-1, 0, 100, int.MaxValue], amount => ann.Refused("BuyShopItem", goods.Id, 3, amount));
        ann.Refused("BuyShopItem", -1, 3, 1);

        // The granted gems pay for exactly the two goods, and the refused calls before this must
        // have changed neither count.
        Assert.Equal((80, 2000 + 2 * goods.Int("count")), (ann.Count(ItemId.Gem), ann.Count(ItemId.Coin)));
    }
}
