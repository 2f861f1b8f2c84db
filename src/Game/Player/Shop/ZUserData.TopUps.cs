using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>Privilege cards, the growth fund, and the prizes for the first top-up and for the total of all top-ups.</summary>
public sealed partial class ZUserData
{
    /// <summary>Shop ids.</summary>
    const int MonthCard = 290001, LifeCard = 290002, GrowthFund = 290003;

    const int LifeCardId = 2, MonthCardDays = 30, AccumulatedTopupShop = 23;

    Hashtable? _shopRightsAndInterestsData, _shopFundServiceData, _shopAccumulatedTopupServerData;

    public bool haveMonthCard { get; private set; }
    public bool isBuyFund { get; private set; }

    /// <summary>The steps of the fund: "index", "level" (a hero grade), "gemCount", "iconName" and "status", even if the fund isn't bought.</summary>
    public List<Hashtable> shopFundDatas { get; private set; } = [];

    /// <summary>The total of all top-ups, in hundredths of a yuan.</summary>
    public int accumulatedTopup { get; set; }

    /// <summary>The prizes for the total: "shopId", "needRmb" and "status".</summary>
    public List<Hashtable> shopAccumulatedTopupDatas { get; private set; } = [];

    List<Hashtable> PrivilegeCards => Rows(_shopRightsAndInterestsData?["gift_info"]);

    /// <summary>"gift_info" lists the cards with "card_id" and "status": 0 not bought, 1 today's prize can be claimed, 2 it was claimed.</summary>
    public Hashtable? GetRightsAndInterestsData(bool canNull = false) => _shopRightsAndInterestsData;

    public QelRequest FlushRightsAndInterestsData(Action? callback = null, bool mask = true) =>
        Load("GetGiftCardInfo", data => _SetRightsAndInterestsData(Record(data)), callback, mask);

    public void _SetRightsAndInterestsData(Hashtable data)
    {
        haveMonthCard |= Rows(data["gift_info"]).GetData(MonthCardId, "card_id").GetVal("status", 0) != 0;
        _shopRightsAndInterestsData = data;
        CheckDot(尊享权益商城红点);
    }

    public void _BuyRightsAndInterestsGift(int cardId)
    {
        var cards = PrivilegeCards;
        if (cards.GetData(cardId, "card_id") is not { } card)
        {
            card = new() { ["card_id"] = cardId };
            cards.Add(card);
            if (cardId == MonthCardId) card["end_time"] = GamePara.TimeToTimeStamp(GamePara.GetServerTime().AddDays(MonthCardDays));
        }
        card["status"] = Claimable;
        var record = _shopRightsAndInterestsData ?? [];
        record["gift_info"] = cards;
        _SetRightsAndInterestsData(record);
    }

    /// <param name="action">Must set the card's "status".</param>
    public QelRequest GetRightsAndInterestsPrize(int cardId, Action? action = null, UiRect? prizeFlyTrans = null) =>
        Claim("GetGiftCardPrize", [cardId], prizeFlyTrans, action + Recheck(尊享权益商城红点));

    public bool GetRightsAndInterestsRedPoint() => PrivilegeCards.Exists(IsClaimable);

    public Hashtable? GetShopFund(bool canNull = false) => Fetched(_shopFundServiceData, canNull, NotFetched);

    public QelRequest FlushShopFund(Action? callback = null, bool mask = true) =>
        Load("GetGrowUpGiftInfo", data => _SetShopFund(RecordOrNone(data) ?? []), callback, mask);

    public void _SetShopFund(Hashtable data)
    {
        var bought = data["gift_info"] as Hashtable;
        var taken = Ints(bought, "dunawei_prizes", '|');
        shopFundDatas = [.. ParameterSteps("growth_fund").Select(Step)];
        _shopFundServiceData = data;
        isBuyFund = bought is { Count: > 0 };
        CheckDot(成长基金商城红点);

        Hashtable Step(string[] step, int index)
        {
            var level = int.Parse(step[0]);
            return new()
            {
                ["index"] = index,
                ["level"] = level,
                ["gemCount"] = int.Parse(step[1]),
                ["iconName"] = step[2],
                ["status"] = StatusFor(taken.Contains(level), heroGrade >= level),
            };
        }
    }

    public void _UpdateFundData()
    {
        MarkReached(shopFundDatas, "level", heroGrade);
        CheckDot(成长基金商城红点);
    }

    /// <param name="danId">The step's "level".</param>
    /// <param name="action">Must set the step's "status".</param>
    public QelRequest GetFundPrize(int danId, Action? action = null, UiRect? prizeFlyTrans = null) =>
        Claim("GetGrowUpGiftPrize", [danId], prizeFlyTrans, action + Recheck(成长基金商城红点));

    public bool GetFundRedPoint() => isBuyFund && shopFundDatas.Exists(IsClaimable);

    /// <summary>The server's record of the total, which is empty for a player without any top-up.</summary>
    public Hashtable? GetShopLeiChong(bool canNull = false) => Fetched(_shopAccumulatedTopupServerData, canNull, NotFetched);

    public QelRequest FlushShopAccumulatedTopup(Action? callback = null) =>
        Load("GetAddPayGiftInfo", data => _SetAccumulatedTopupGiftBagData(RecordOrNone(data) ?? []), callback);

    public void _SetAccumulatedTopupGiftBagData(Hashtable data)
    {
        var bought = Ints(data, "buyed_gifts", '|');
        accumulatedTopup = data.GetVal("rmb", 0);
        _shopAccumulatedTopupServerData = data;
        shopAccumulatedTopupDatas = [.. ParameterSteps("rmb_pay_num_gift").Select(step => Reward(int.Parse(step[0]), int.Parse(step[1])))];
        CheckDot(累充礼包商城红点);

        Hashtable Reward(int need, int shopId) =>
            new() { ["shopId"] = shopId, ["needRmb"] = need, ["status"] = StatusFor(bought.Contains(shopId), accumulatedTopup >= need) };
    }

    public void UpdateAccumulatedTopupData()
    {
        MarkReached(shopAccumulatedTopupDatas, "needRmb", accumulatedTopup);
        CheckDot(累充礼包商城红点);
    }

    /// <summary>The first prize that wasn't claimed yet, or else the last one.</summary>
    public Hashtable? GetCurrentAccumulatedTopupData() =>
        shopAccumulatedTopupDatas.Find(static reward => reward.GetVal("status", 0) != Taken) ?? shopAccumulatedTopupDatas.LastOrDefault();

    public bool GetAccumulatedTopupRedPoint() => shopAccumulatedTopupDatas.Exists(IsClaimable);

    /// <summary>Updates the cached shop and its panel after a confirmed purchase with money.</summary>
    public void FlushGiftLocalData(int shopId, int shopType, int lessNuym)
    {
        const int FundBought = 1360, MonthCardBought = 1362, LifeCardBought = 1363;
        var panel = SystemType.累充礼包;
        if (shopId is MonthCard or LifeCard)
        {
            _BuyRightsAndInterestsGift(shopId == MonthCard ? MonthCardId : LifeCardId);
            ZUITool.instance?.ShowMessage(Language.Get(shopId == MonthCard ? MonthCardBought : LifeCardBought));
            panel = SystemType.尊享权益;
        }
        else if (shopId == GrowthFund)
        {
            isBuyFund = true;
            CheckDot(成长基金商城红点);
            ZUITool.instance?.ShowMessage(Language.Get(FundBought));
            panel = SystemType.成长基金;
        }
        else if (_triggerGiftData?.GetData(shopId, "id") is not null) SubTriggerGiftBagData(shopId, lessNuym);
        else if (shopType != AccumulatedTopupShop)
        {
            SubGiftBagData(shopId, lessNuym);
            panel = SystemType.优惠礼包;
        }
        ShopWidget.instance?.FlushTargetPanelDisplay(panel);
    }

    /// <summary>Claims today's part of the prize for the first top-up.</summary>
    public QelRequest GetFirstTopUpPrize(Action? callback = null) => Send("GetFirstPayGift", [], callback + Recheck(首充红点), mask: true, keep: answer =>
    {
        if (FirstPay() is [var state, _, var claims, ..]) GetUser()["first_pay"] = $"{state},{GamePara.GetServerTimeTick()},{claims + 1}";
        ShowAward(answer);
    });

    public bool GetFirstTopUpRedPoint() => FirstPay() is [Claimable, var lastClaim, ..] && !JExtensioon.CurrentTimeContrastTimeIsOneDay(lastClaim);

    /// <summary>Reads a parameter such as 2,100|4,150.</summary>
    static IEnumerable<string[]> ParameterSteps(string name) =>
        GamePara.gameConfig.GetVal(name, "").Split('|', StringSplitOptions.RemoveEmptyEntries).Select(static step => step.Split(','));

    /// <summary>The state of the first top-up, the Unix time of the last claim and the number of claims.</summary>
    internal long[] FirstPay() => ZMethodTool.Split(userInfo.GetVal("first_pay", ""), ',', 0L);
}
