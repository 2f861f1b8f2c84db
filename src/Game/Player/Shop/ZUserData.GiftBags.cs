using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>Gift bags: the permanent and rotating ones of the shop, those that an event triggers for a limited time, and those for a new hero grade.</summary>
public sealed partial class ZUserData
{
    /// <summary>The "type" of a bag for a new tier.</summary>
    const int RankUpBag = 2;

    List<Hashtable>? _discountGiftBagServerDatas, _triggerGiftData;

    /// <summary>The rank-up bags that can still be bought, the cheapest first.</summary>
    public List<Hashtable>? upDanGiftBagDatas { get; private set; }

    public List<Hashtable>? displayDiscountGiftBagDatas { get; private set; }

    /// <summary>The bags for hero grades that can be bought now, with "libaoid" and "end_time".</summary>
    public List<Hashtable>? levelGiftData { get; private set; }

    public List<Hashtable>? GetDiscountGiftBag(bool canNull = false) => Fetched(_discountGiftBagServerDatas, canNull, NotFetched);

    public QelRequest FlushDiscountGiftBagDatas(Action? callback = null, bool mask = true)
    {
        List<Hashtable> shopGifts = [];
        return InTurn(nameof(FlushDiscountGiftBagDatas), callback,
            () => Load("GetShopGift", data => shopGifts = Rows(data), mask: mask),
            () => Load("GetUserLunXunLibao", data => SetDiscountGiftBagDatas(shopGifts, Rows(data))));
    }

    /// <param name="lunXunGiftDatas">The rotating bags.</param>
    public void SetDiscountGiftBagDatas(List<Hashtable> shopGiftDatas, List<Hashtable> lunXunGiftDatas)
    {
        foreach (var bag in lunXunGiftDatas)
            if (bag["gift_endtime"] is { } end) bag["uptime"] = end;
        _discountGiftBagServerDatas = [.. shopGiftDatas, .. lunXunGiftDatas];
        upDanGiftBagDatas = Sorted(shopGiftDatas.Where(IsBuyableRankUp), "price");
        _DiscountGiftBagSrot(_discountGiftBagServerDatas);

        static bool IsBuyableRankUp(Hashtable bag) => bag.GetVal("type", 0) == RankUpBag && bag.GetVal("buy_count", 0) < bag.GetVal("limit_buy", 0);
    }

    /// <summary>Updates the cached bags after a purchase.</summary>
    public void SubGiftBagData(int shopId, int subInt)
    {
        if (!SubLeftCount(_discountGiftBagServerDatas, shopId, subInt, nameof(SubGiftBagData))) return;
        upDanGiftBagDatas?.RemoveAll(bag => bag.GetVal("id", 0) == shopId && !HasLeft(bag));
        _DiscountGiftBagSrot(_discountGiftBagServerDatas!);
    }

    public bool GetDiscountsGiftBagRedPoint() => displayDiscountGiftBagDatas?.Exists(IsFree) == true;

    /// <summary>Whether the most expensive rank-up bag was last shown at least a day ago.</summary>
    public bool canUpLibao() =>
        upDanGiftBagDatas is [.., var last] && Device.Now - DateTime.FromBinary(last.GetVal("seetime", 0L)) >= TimeSpan.FromDays(1);

    /// <summary>The running triggered bags, sorted by their end.</summary>
    public List<Hashtable>? GetTriggerGiftBag(bool canNull = false) => Fetched(_triggerGiftData, canNull, NotFetched);

    public QelRequest FlushTriggerGiftBagData(Action? callback = null, bool mask = true) =>
        Load("GetAllChufaLibaoInfo", data => _SetTriggerGiftBagData(Rows(data)), callback, mask);

    public void _SetTriggerGiftBagData(List<Hashtable> datas)
    {
        foreach (var bag in datas)
        {
            bag["uptime"] = bag["chufa_endtime"];
            bag["left_count"] = 1;
        }
        _triggerGiftData = Sorted(datas, "uptime");
        _CheckTriggerGiftBagOverdue();
    }

    /// <summary>The triggered bag that ends next.</summary>
    public Hashtable? GetLatelyTimeTriggerGift()
    {
        _CheckTriggerGiftBagOverdue();
        return _triggerGiftData?.FirstOrDefault();
    }

    public void SubTriggerGiftBagData(int shopId, int subInt)
    {
        if (SubLeftCount(_triggerGiftData, shopId, subInt, nameof(SubTriggerGiftBagData))) _CheckTriggerGiftBagOverdue();
    }

    /// <param name="action">See <see cref="BuyShopItem"/>.</param>
    public QelRequest BuyTriggerGiftBag(int shopId, Action? action = null, UiRect? prizeFlyTrans = null, Prize? cost = null) =>
        Send("BuyChufaLibaoPrize", [shopId], keep: answer => ShowAward(answer, prizeFlyTrans, cost, action), mask: true);

    /// <param name="action">Gets the prize table, or null if there is none.</param>
    public QelRequest BuyGift(int shop_id, int count, int selectIndex, Action<Hashtable?>? action = null, UiRect? prizeTrans = null) =>
        Ask("BuyGift", [shop_id, count, selectIndex], RecordOrNone, prizes =>
        {
            ShowAward(prizes, prizeTrans);
            action?.Invoke(prizes);
        });

    public List<Hashtable>? GetLevelGiftData(bool canNull = false) => levelGiftData;

    public QelRequest FlushLevelGift(Action? action = null) => Load("GetUserLevelLibao", data => levelGiftData = Rows(data), action);

    public QelRequest BuyLevelGift(int shopId, UiRect? prizeFlyTrans, Action? action) => Claim("BuyLevelGift", [shopId], prizeFlyTrans, action);

    static bool HasLeft(Hashtable bag) => bag.GetVal("left_count", 0) > 0;

    /// <summary>Lowers the number left of a bag, and removes it if it is sold out. Returns false if it isn't in the list.</summary>
    static bool SubLeftCount(List<Hashtable>? bags, int shopId, int count, string operation)
    {
        if (bags?.GetData(shopId, "id") is not { } bag)
        {
            Log.Info($"没有找到这个礼包{operation}:  shopId{shopId}");
            return false;
        }
        bag["left_count"] = bag.GetVal("left_count", 0) - count;
        if (!HasLeft(bag)) bags.RemoveAll(other => other.GetVal("id", 0) == shopId);
        return true;
    }

    /// <summary>Updates the displayed bags. Bags form chains through "next_id", of which only the first one that isn't sold out is displayed.</summary>
    void _DiscountGiftBagSrot(List<Hashtable> bags)
    {
        var buyable = bags.FindAll(HasLeft);
        var hidden = buyable.Select(static bag => bag.GetVal("next_id", 0)).Where(static id => id != 0).ToHashSet();
        displayDiscountGiftBagDatas = Sorted(buyable.Where(bag => !hidden.Contains(bag.GetVal("id", 0))), "field_sort");
        CheckDot(优惠礼包商城红点);
    }

    void _CheckTriggerGiftBagOverdue() => _triggerGiftData?.RemoveAll(static bag => bag.GetVal("uptime", 0L) <= GamePara.GetServerTimeTick());
}
