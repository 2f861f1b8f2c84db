/*
 * Shows the player's stamina for exploring, counts down to the next point and sells more for gems.
 * Load and Renew start LoadTask, which asks for the record, fills the labels and the purchase
 * fields, and starts UpdateTime. When that countdown runs out it calls LoadTask again, so the two
 * keep each other going until the stamina is full. ClickBuyTask decides by the fields that
 * LoadTask left behind, so a record must have arrived before anything can be bought.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The stamina for exploring: when it is full again, and more of it for gems.</summary>
public sealed class NewPveDialogTiLi : DialogBase<NewPveDialogTiLi>, IRenewed
{
    const int Help = 906, Free = 907;
    const string BuyMask = "BuyExploreMapTili", FullColor = "#2f8f2f";

    static readonly WaitRealSeconds second = new(1);

    public VStatusController statusController = null!;
    public Label tiLiText = null!;

    /// <summary>The time to the next point, and until it is full.</summary>
    public Label nextTime = null!, allTime = null!;
    public AwardTemp gemIcon = null!, tiLiIcon = null!;
    public Label buyCount = null!, buyButText = null!;
    public UiRect buyButtonRect = null!;
    public Button hintBut = null!, maskBut = null!, closeBut = null!;

    Routine? openTask, updateTime;
    int _needGem, _buyMax, _buyCount;

    /// <summary>Whether the player could buy more today, with the gems that he has.</summary>
    public static bool CanAfford
    {
        // Needs no open panel, since it reads the record that Player holds. After 2 purchases of 3
        // allowed, the gems must cover the price of the third.
        get
        {
            var times = Player.exploreTiLi.GetVal("buy_tili_times", 0);
            return times < Purchase[1] && HasGem >= PriceAfter(times);
        }
    }

    /// <summary>How much stamina one purchase brings, and how many there are a day.</summary>
    static int[] Purchase => ZMethodTool.Split(GamePara.gameConfig.GetVal("bigmap_tili_buy_info", ""), ',', 0);

    static int HasGem => Player.GetUserField(UserDataFieldType.钻石);

    public override void Load(bool anim = true, bool sound = true)
    {
        base.Load(anim, sound);
        Renew();
    }

    public void Renew()
    {
        // Stops a load that is still waiting, so that two answers don't fill the panel one after
        // the other.
        StopRoutine(openTask);
        openTask = StartRoutine(LoadTask());
    }

    public void ClickBuy()
    {
        ZSoundTool.PlayUISound(UISoundType.数字变化);
        StartRoutine(ClickBuyTask());
    }

    protected override void OnWake()
    {
        hintBut.AddListener(static () => Ui.OpenTextPopWindow("体力", Language.Get(Help)), UISoundType.点击打开页签);
        maskBut.AddListener(Close, UISoundType.点击按钮);
        closeBut.AddListener(Close, UISoundType.点击按钮);
    }

    /// <summary>
    /// A purchase closes its mask in its last step, which may not be reached if the panel goes away
    /// while the server is answering.
    /// </summary>
    protected override void OnDisable() => ZUITool.instance?.CloseWaitingMask(BuyMask);

    IEnumerator LoadTask()
    {
        var request = Player.GetExploreTiLi();
        yield return request;
        // On failure the labels, the purchase fields and a running countdown stay as they were.
        if (request.code != 0 || request.data is not Hashtable record) yield break;
        var (now, most) = (record.GetVal("tili", 0), GamePara.maxPVEStamina);
        tiLiText.Text = now < most ? $"{now}/{most}" : $"<color={FullColor}>{now}</color>/{most}";

        _buyCount = record.GetVal("buy_tili_times", 0);
        var bought = Purchase;
        _buyMax = bought[1];
        _needGem = PriceAfter(_buyCount);
        // Two separate states are set: the first depends on the gems alone, the second also on the
        // purchases left today. A rich player at the daily limit gets HasGem and CantBuy.
        statusController.Apply(HasGem < _needGem ? "NoGem" : "HasGem");
        statusController.Apply(HasGem < _needGem || _buyCount >= _buyMax ? "CantBuy" : "CanBuy");
        buyButText.Text = _needGem == 0 ? Language.Get(Free) : "购买";
        gemIcon.Load(new Prize(ItemId.Gem, _needGem));
        tiLiIcon.Load(new Prize(ItemId.Stamina, bought[0]));
        buyCount.Text = $"今日购买剩余次数：{_buyMax - _buyCount}/{_buyMax}";
        // The old countdown ends before the new one starts, so that only one writes the time
        // labels.
        StopRoutine(updateTime);
        updateTime = StartRoutine(UpdateTime(record, now, most));
    }

    /// <summary>Counts down, and loads the record again when the next point is there.</summary>
    IEnumerator UpdateTime(Hashtable record, int now, int most)
    {
        if (now >= most)
        {
            nextTime.Text = allTime.Text = $"<color={FullColor}>体力已满</color>";
            yield break;
        }
        // left_time counts from update_time, so the seconds since then are taken off: 300 left at
        // the update and 40 passed make 260. If the result is 0 or less, the loop is skipped and
        // the record is loaded at once.
        var passed = (GamePara.GetServerTime() - record.GetVal("update_time", GamePara.GetServerTime())).TotalSeconds;
        var next = record.GetVal("left_time", 0) - (int)passed;
        // The time for the points after the next one. With 97 of 100 and 300 seconds a point, 2
        // more points add 600, so 260 for the next one gives 860 in all, shown as 00:14:20.
        var others = GamePara.gameConfig.GetVal("pve_tili_huifu", 0) * (most - now - 1);
        for (; next > 0; next--)
        {
            nextTime.Text = Clock(next);
            allTime.Text = Clock(next + others);
            yield return second;
        }
        Player.ClearExploreTiLi();
        yield return LoadTask();

        static string Clock(int seconds) => TimeSpan.FromSeconds(seconds).ToString(@"hh\:mm\:ss");
    }

    static int PriceAfter(int purchases)
    {
        var prices = ZMethodTool.Split(GamePara.gameConfig.GetVal("bigmap_tili_buy_gemnum", ""), ',', 0);
        // Purchases beyond the end of the list cost as much as its last entry: with prices 0,20,50
        // the first is free, and the third and all later ones cost 50.
        return prices[Math.Min(purchases, prices.Length - 1)];
    }

    IEnumerator ClickBuyTask()
    {
        if (_buyCount >= _buyMax)
        {
            Ui.ShowMessage("今日购买次数达到上限");
            yield break;
        }
        if (HasGem < _needGem)
        {
            Ui.ShowMessage("宝石不足");
            // The callback may run after this panel is gone, so it loads the record only if the
            // panel is still live.
            Ui.OpenNeedItemDialog(ItemId.Gem, _needGem - HasGem, () => this.Live()?.StartRoutine(LoadTask()));
            yield break;
        }
        Ui.OpenWaitingMask(name: BuyMask);
        var answer = ZServer.instance!.Invok("BuyExploreMapTili");
        yield return answer;
        if (answer.code == 0)
        {
            // The user's data comes before LoadTask, because LoadTask compares the gems that
            // remain with the next price.
            yield return Player.FlushUserInfo();
            Player.ClearExploreTiLi();
            yield return LoadTask();
            Ui.ShowMessage("购买成功");
            NewPveWidget.instance?.UpdateHuoBi();
        }
        Ui.CloseWaitingMask(BuyMask);
    }
}
