using System.Collections;

namespace Keepfall.LocalServer;

/// <summary>Buying and changing money.</summary>
static class ShopCalls
{
    const int MostAtOnce = 100;

    /// <summary>The counters that the shop's kinds of price are paid from. Nobody can pay with money here.</summary>
    static readonly Dictionary<int, string> purses = new() { [0] = "coin", [1] = "gem", [3] = "rmb_ticket" };

    /// <summary>The counters behind the currencies that the shop sells.</summary>
    static readonly Dictionary<int, string> wares = new() { [1000000] = "rmb_ticket", [1000100] = "coin", [1000200] = "gem" };

    public static object? CheckGemWithCoin(Session session, object?[] arguments)
    {
        var rate = GamePara.gemConversionCoinRate;
        if (arguments is not [int and > 0 and var coins] || rate <= 0 || coins % rate != 0) throw new RefusedException(1, "兑换数量不对");
        session.Pay("gem", coins / rate);
        session.Gain("coin", coins);
        session.Save();
        return null;
    }

    /// <summary>Gives what was bought as a table of prizes.</summary>
    public static object? BuyShopItem(Session session, object?[] arguments)
    {
        if (arguments is not [int id, int, int and > 0 and <= MostAtOnce and var count] || GamePara.shopconfig?.GetValueOrDefault(id) is not { } goods
            || !purses.TryGetValue(HashtableTool.GetVal(goods, "currency_type", 0), out var purse) || !wares.TryGetValue(HashtableTool.GetVal(goods, "item", 0), out var ware))
            throw new RefusedException(1, "这件商品现在买不到");
        session.Pay(purse, HashtableTool.GetVal(goods, "price", 0) * count);
        var bought = HashtableTool.GetVal(goods, "count", 0) * count;
        session.Gain(ware, bought);
        session.Save();
        return new Hashtable { [ware] = bought };
    }
}
