using System.Collections;

namespace Keepfall.Game;

/// <summary>The names and prices of what the shop sells.</summary>
public static partial class GamePara
{
    /// <summary>The "currency_type" of goods that cost real money.</summary>
    const int Money = 2;

    public static string? GetRMBName(string shopId) => GoodsId(shopId) is { } id ? GetRMBName(id) : null;

    public static string? GetRMBName(int shopId) => MoneyGoods(shopId).GetVal<string>(shopconfig.ContainsKey(shopId) ? "ShopName" : "name");

    /// <summary>A price in hundredths of a yuan; -1 for goods that don't cost money.</summary>
    public static float GetRMBPrice(string shopId) => GoodsId(shopId) is { } id ? GetRMBPrice(id) : -1;

    public static float GetRMBPrice(int shopId) => MoneyGoods(shopId) is { } goods ? goods.GetVal("price", 0f) : -1;

    /// <summary>The gems that a rebate gives.</summary>
    /// <param name="money">In hundredths of a yuan.</param>
    public static int RebateGems(decimal money)
    {
        const int GemsAYuan = 40;
        return (int)Math.Ceiling(money * GemsAYuan / 100);
    }

    public static string? GetShopNameById(int shopId, bool judgeRMB) =>
        (judgeRMB ? MoneyGoods(shopId) : Goods(shopId)) is { } goods ? goods.GetVal<string>("ShopName") : "";

    /// <summary>What a skin's gift pack costs: "price", and "price_type" as a <see cref="PriceType"/>.</summary>
    public static Hashtable GetSkinShopConfig(int shopId)
    {
        var (currency, price) = (libaoConfig[shopId].GetVal("currency_type", 0), libaoConfig[shopId].GetVal("price", 0));
        return new Hashtable { ["price_type"] = CurrencyTypeToPriceType(currency, price), ["price"] = price };
    }

    public static PriceType CurrencyTypeToPriceType(int currencyType, int price) =>
        price != 0 && currencyType is >= 0 and <= 3 ? (PriceType)(currencyType + 1) : PriceType.免费;

    /// <summary>The gems that end a wait at once. Without the parameter this is the highest number, which nobody can pay.</summary>
    public static int GetUnlockCost(int seconds) => seconds <= 10 ? 0 : (int)MathF.Ceiling(seconds / gameConfig.GetVal("PVPboxGemRate", 0f));

    static int? GoodsId(string shopId)
    {
        if (int.TryParse(shopId, out var id)) return id;
        Missing("不存在的RMB商品ID:" + shopId);
        return null;
    }

    /// <summary>An article of the shop, a gift pack or a random gift pack.</summary>
    static Hashtable? Goods(int shopId) =>
        shopconfig.GetValueOrDefault(shopId) ?? libaoConfig.GetValueOrDefault(shopId) ?? huodong_randomlibao.GetValueOrDefault(shopId)
        ?? Missing("不存在的RMB商品ID:" + shopId);

    static Hashtable? MoneyGoods(int shopId) =>
        Goods(shopId) is not { } goods ? null
        : goods.GetVal("currency_type", 0) == Money ? goods
        : Missing("错误的RMB商品数据:" + HashtableTool.ToJson(goods, 0));
}
