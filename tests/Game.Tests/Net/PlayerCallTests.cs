using System.Collections;

namespace Keepfall.Game.Tests;

/// <summary>The local game server carries out what players do with their money and names, and refuses what can't be.</summary>
public sealed class PlayerCallTests : LoopbackTest
{
    [Fact]
    public void Names_and_money_change_by_the_rules()
    {
        GamePara.gemConversionCoinRate = 50;
        (GamePara.RENAME_COST_ITEM_ID, GamePara.RENAME_COST_ITEM_COUNT) = (1000200, [0, 90]);
        GamePara.shopconfig = new() { [1] = Goods(3, 1), [2] = Goods(1, 1), [3] = Goods(2, 1) };
        Login();
        Assert.Equal([0, 0, 1, 1], [Call("ChangeNickName", "云朵"), Call("CheckGemWithCoin", 1000), Call("CheckGemWithCoin", -50), Call("ChangeNickName", "石榴")]);
        // For gems it can be had; there are no coupons, and nobody pays with money here.
        Assert.Equal([1, 0, 1, 1], [Call("BuyShopItem", 1, 3, 1), Call("BuyShopItem", 2, 3, 2), Call("BuyShopItem", 3, 3, 1), Call("BuyShopItem", 2, 3, int.MaxValue)]);

        var record = (Hashtable)Wait(ZServer.instance!.Invok("GetUserData")).Value!;
        Assert.Equal(("云朵", 100 - 20 - 2, 2000 + 20), (record["name"], (int)record["gem"]!, (int)record["coin"]!));
    }

    static Hashtable Goods(int currency, int price) => new() { ["currency_type"] = currency, ["price"] = price, ["item"] = 1000100, ["count"] = 10 };

    int Call(string method, params object?[] values) => Wait(ZServer.instance!.InvokWithoutDialog(method, values)).Code;
}
