using System.Collections;

namespace Keepfall.Game;

/// <summary>What the shop offers this player, and what was bought with money.</summary>
public sealed partial class ZUserData
{
    /// <summary>Purchases that aren't gift packs: two privilege cards and the growth fund.</summary>
    const int MonthCard = 290001, LifeCard = 290002, GrowthFund = 290003;

    /// <summary>A purchase with money was ordered and waits for its confirmation.</summary>
    public bool WaitCharge;

    public List<Hashtable> discountGiftBags { get; private set; } = [];

    /// <summary>Gift packs that something in the game brought up, for a while.</summary>
    public List<Hashtable> triggerGiftBags { get; private set; } = [];

    public List<Hashtable> levelGiftData { get; private set; } = [];

    /// <summary>The privilege cards that the player has bought.</summary>
    public HashSet<int> privilegeCards { get; } = [];

    public bool isBuyFund;

    /// <summary>All money spent so far, and what it earns: "needRmb", and a "status" of 0 until it is reached, 1 to be claimed, 2 taken.</summary>
    public int accumulatedTopup;
    public List<Hashtable> shopAccumulatedTopupDatas { get; } = [];

    public void FlushDiscountGiftBagDatas(Action? then = null) =>
        Load("GetShopGift", data => discountGiftBags = [.. Rows(data).OrderBy(row => row.GetVal("field_sort", 0))], then, mask: true);

    public void FlushTriggerGiftBagData(Action? then = null) => Load("GetAllChufaLibaoInfo", data => triggerGiftBags = Rows(data), then, mask: true);

    public void FlushLevelGift(Action? then = null) => Load("GetUserLevelLibao", data => levelGiftData = Rows(data), then);

    /// <summary>Changes gems for so many coins. The counters are the caller's business.</summary>
    public void GemBuyCoin(int coins, Action? action = null) => ZServer.instance?.Call("CheckGemWithCoin", (code, _) =>
    {
        if (code == 0) action?.Invoke();
    }, coins);

    /// <summary>Buys wares that cost no money, and shows what came of it.</summary>
    public void BuyShopItem(int shopId, int shopType, int count, Action? action = null) => ZServer.instance?.Call("BuyShopItem", (code, data) =>
    {
        if (code != 0) return;
        FlushUserInfo();
        ZUITool.instance?.OpenShowAwardWidget(data as Hashtable);
        action?.Invoke();
    }, shopId, shopType, count);

    /// <summary>Lets the player claim what the money spent so far has reached.</summary>
    public void UpdateAccumulatedTopupData()
    {
        foreach (var reward in shopAccumulatedTopupDatas)
            if (reward.GetVal("status", 0) == 0 && reward.GetVal("needRmb", 0) <= accumulatedTopup) reward["status"] = 1;
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.累充礼包商城红点);
    }

    /// <summary>Notes a confirmed purchase, until the shop is fetched anew.</summary>
    public void FlushGiftLocalData(int shopId, int count)
    {
        var panel = SystemType.优惠礼包;
        switch (shopId)
        {
            case MonthCard or LifeCard:
                privilegeCards.Add(shopId);
                panel = SystemType.尊享权益;
                break;
            case GrowthFund:
                isBuyFund = true;
                panel = SystemType.成长基金;
                break;
            default:
                if (discountGiftBags.GetData(shopId, "id") is not { } bag) break;
                bag["left_count"] = bag.GetVal("left_count", 0) - count;
                if (bag.GetVal("left_count", 0) < 1) discountGiftBags.Remove(bag);
                break;
        }
        ShopWidget.instance?.FlushTargetPanelDisplay(panel);
    }
}
