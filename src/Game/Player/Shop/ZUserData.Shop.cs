using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The goods of the shop, and purchases with the game's own currencies.</summary>
public sealed partial class ZUserData
{
    Hashtable? _shopAllFormations;

    /// <summary>An order with money waits for its confirmation.</summary>
    public bool WaitCharge;

    /// <summary>The last order whose goods were shown, because the server may report an order twice.</summary>
    public string shownOrder = "";

    // The goods of each page, in display order.
    public List<Hashtable>? shopToolBoxsDatas { get; private set; }
    public List<Hashtable>? shopDaliyDiscounts { get; private set; }
    public List<Hashtable>? shopCoinDatas { get; private set; }
    public List<Hashtable>? shopGemDatas { get; private set; }
    public List<Hashtable>? shopCouponDatas { get; private set; }

    /// <summary>The gem packs that the player has already bought once, so that their first-purchase bonus is gone.</summary>
    public List<int> firstPayGem { get; private set; } = [];

    public Hashtable? GetShopAllFormations(bool canNull = false) => Fetched(_shopAllFormations, canNull, NotFetched);

    public QelRequest FlushShopAllFormations(Action? callback = null) =>
        Load("GetShopAllFormation", data => _SetShopData(Record(data)), callback, mask: false);

    public void _SetShopData(Hashtable data)
    {
        var boxes = Sorted(Rows(data["boxshopper"]), "id");
        var discounts = Sorted(Sorted([.. Shelf("blackmarket", 1), .. Shelf("blackmarket", 0)], "item"), "price");
        var coins = Sorted(Shelf("goldshopper", 0), "id");
        var gems = Sorted(Shelf("gemshopper", 0), "id");
        var coupons = Sorted(Shelf("rmbshopper", 0), "id");
        firstPayGem = Ints(data, "first_pay_gem_str", ',');
        _shopAllFormations = data;
        shopToolBoxsDatas = boxes;
        shopDaliyDiscounts = discounts;
        shopCoinDatas = coins;
        shopGemDatas = gems;
        shopCouponDatas = coupons;
        CheckDot(每日特惠商城红点);

        List<Hashtable> Shelf(string page, int number) => Rows(RecordOrNone(data[page])?[number]);
    }

    public List<Hashtable>? GetShopResourceDate(ResourceType resourceType) => resourceType switch
    {
        ResourceType.Coin => shopCoinDatas,
        ResourceType.Gem => shopGemDatas,
        ResourceType.Coupon => shopCouponDatas,
        _ => null,
    };

    public Hashtable? GetToolBoxData(int boxId) => shopToolBoxsDatas?.GetData(boxId, "box_id");

    /// <summary>Whether there is a free offer left. "buy_count" is the number left.</summary>
    public bool GetShopDaliyDiscountsRedPoint() => shopDaliyDiscounts?.Exists(static goods => goods.GetVal("buy_count", 0) != 0 && IsFree(goods)) == true;

    /// <summary>Buys goods and shows them.</summary>
    /// <param name="action">Runs after the changed data was reloaded. It doesn't run after an empty answer or for the choice of a card.</param>
    public QelRequest BuyShopItem(int shopId, int shopType, int buyCount, Action? action = null, UiRect? prizeFlyTrans = null, Prize? cost = null) =>
        Send("BuyShopItem", [shopId, shopType, buyCount], mask: true, keep: answer =>
        {
            if (buyCount == 1) ShowAward(answer, prizeFlyTrans, cost, action);
            else ShowAwards(OneOrMore(answer), prizeFlyTrans, action);
        });

    /// <summary>Buys coins with gems.</summary>
    /// <param name="action">Must update the counters.</param>
    public QelRequest GemBuyCoin(int coin, Action? action = null) => Send("CheckGemWithCoin", [coin], action, mask: true);

    public QelRequest BuyHeroFragments(int count, Action? action = null) => Claim("BuyHeroFragments", [count], null, action);

    static bool IsFree(Hashtable goods) => goods.GetVal("price", 0f) == 0;
}
