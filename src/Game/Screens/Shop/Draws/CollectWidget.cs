/*
 * Runs the card draw screen, where the chosen type and currency give a pool from 1 to 4 that
 * costs, hints and requests depend on. Arrive and the two choosers lead to LoadStatus, which
 * redraws the screen and restarts the hint rotation. A draw starts in _LotteryFunc, which checks
 * the balance, and goes on in DrawTask, which charges, waits for the server and the animation, and
 * opens the prize panel. That panel either draws again through _LotteryFunc or returns to
 * LoadStatus through _CollectOver.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>The treasure hunt: drawing cards of castle parts or skills, for coins, gems or tickets.</summary>
public sealed class CollectWidget : ZWidget<CollectWidget>, IJumpTarget
{
    /// <summary>
    /// Each value is the first pool of its type, and adding the currency, 0 or 1, gives the pool:
    /// skills for gems are 3 + 1 = 4. The names also form the status names that LoadStatus applies,
    /// so they must match.
    /// </summary>
    public enum CollectType { 组件 = 1, 技能 = 3 }

    public enum CollectCostType { 金币抽取, 钻石抽取 }

    const int Ten = 10, SmallPrizeText = 1800, BigPrizeText = 1801;
    const float CollectAnimaWait = 3, SwitchPrizeShowInterval = 8;

    /// <summary>By pool, from 1.</summary>
    static readonly int[] helpTexts = [972, 973, 970, 971];

    public VStatusController statusController = null!;
    public CollectMagicCube cube = null!;
    public Image onceIcon = null!, tenIcon = null!, extraIcon = null!;
    public Label onceCost = null!, tenCost = null!, extraText = null!, hintText = null!, oddsText = null!;
    public SceneObject extra = null!, hint = null!, onceBut = null!;

    Prize? _extraPrize;
    Routine? _intervalSwitchPrizeShow;
    /// <summary>
    /// While drawing is set, _LotteryFunc refuses another draw; _isSkip ends the animation wait
    /// early.
    /// </summary>
    bool _isSkip, _isBigPrize, drawing;

    public CollectType collectType { get; private set; } = CollectType.技能;

    public CollectCostType collectCostType { get; private set; } = CollectCostType.钻石抽取;

    int Pool => (int)collectType + (int)collectCostType;

    protected override string OpeningSound => ZSoundTool.S_Form_Open;

    public override void Open()
    {
        base.Open();
        topUI!.Load(SystemType.寻宝);
    }

    /// <summary>The parameter is the pool: 1 and 2 are for parts, 3 and 4 for skills, each for coins and for gems.</summary>
    public void Arrive(SystemType system, string[] parameters)
    {
        // Without a number the pool is 4, and others are clamped to 1 to 4. Pool 3 makes way 2, so
        // the type is 2 / 2 * 2 + 1 = 3 and the currency 2 % 2 = 0: skills for coins.
        var way = Math.Clamp(parameters.Number() ?? 4, 1, 4) - 1;
        LoadStatus((CollectType)(way / 2 * 2 + 1), (CollectCostType)(way % 2));
    }

    public void LoadStatus(CollectType type, CollectCostType costType)
    {
        // Both are set first because Pool, which the calls below read, is computed from them.
        collectType = type;
        collectCostType = costType;
        statusController.Apply("合成结束");
        statusController.Apply(type + "抽取");
        statusController.Apply(costType.ToString());
        cube.SetEffectColors(costType == CollectCostType.金币抽取);
        cube.Load(isOpen: false);
        topUI!.ChangeSkipSystem(SystemType.寻宝, Pool.ToString());
        topUI.LoadTicket(ZUserData.GetCollectTicketToUserDataFieldType(Pool));
        topUI.FlushMoney();
        ShowCost(onceIcon, onceCost, 1);
        ShowCost(tenIcon, tenCost, Ten);
        ShowExtra();
        ShowOdds();
        _isBigPrize = false;
        // Without this stop, each reload would leave another loop switching the hint.
        StopRoutine(_intervalSwitchPrizeShow);
        _intervalSwitchPrizeShow = StartRoutine(SwitchHints());
    }

    public void ChooseCards(CollectType type)
    {
        if (type != CollectType.组件 || Player.SystemIsUnlock(SystemType.寻宝组件)) LoadStatus(type, collectCostType);
        else Ui.ShowMessage(Player.GetSystemUnlockInfo(SystemType.寻宝组件).GetVal("tipsStr", ""));
    }

    public void ChooseCurrency(CollectCostType costType) => LoadStatus(collectType, costType);

    public void Draw(int count) => _LotteryFunc(count, isRepeat: false);

    public void SkipCollect() => _isSkip = true;

    /// <summary>Tells how many draws are left until the small or the big prize that is certain.</summary>
    public void ShowHint(bool bigPrize)
    {
        // Remembered so that the rotation carries on from the hint shown last.
        _isBigPrize = bigPrize;
        var pool = Player.collectPrizeDatas[Pool];
        hintText.Text = bigPrize || pool.currentSmallPrizeData is null
            ? Language.Get(BigPrizeText, pool.leaveBigAwardCount, pool.bigPrizeData.GetVal("text", ""))
            : Language.Get(SmallPrizeText, pool.leaveSmallAwardCount, pool.currentSmallPrizeData.GetVal("text", ""));
        hint.Transform.FlipIn();
    }

    protected override void OnWake()
    {
        base.OnWake();
        topUI!.BackCallBack += Ui.BackOrHome;
        topUI.TipCallBack += () => Ui.OpenTextPopWindow(helpTexts[Pool - 1]);
    }

    void _LotteryFunc(int count, bool isRepeat)
    {
        // The screen may have closed before a supply dialog or the prize panel calls back, hence
        // the second check.
        if (drawing || !this.IsLive()) return;
        var cost = DrawCost.Of(Pool, count);
        var missing = Player.UserFieldDiff(cost.Field, cost.Price(isRepeat));
        if (missing <= 0)
        {
            StartRoutine(DrawTask(count, isRepeat, cost));
            return;
        }
        // A shortfall can also come on a repeat, so the screen goes back to its idle state first.
        // Again works out the cost anew when it runs.
        _CollectOver();
        if (cost.Field == UserDataFieldType.钻石) Ui.OpenMoneySupplyDialog(MoneySupplyType.钻石, missing, Again);
        else Ui.OpenGemBuyCoinDialog(missing, Again);

        void Again() => _LotteryFunc(count, isRepeat);
    }

    /// <summary>Charges the player at once. Whatever the server answers, its own counts replace these afterwards.</summary>
    IEnumerator DrawTask(int count, bool isRepeat, DrawCost cost)
    {
        drawing = true;
        // A repeat leaves the cube as it is, so there is no opening to wait for.
        _isSkip = isRepeat;
        Player.SubUserField(cost.Field, cost.Price(isRepeat));
        Player.SubLeaveAwardsCount(Pool, count);
        topUI!.FlushMoney();
        topUI.FlushTicketCount();
        statusController.Apply("开始合成");
        if (!isRepeat) cube.Load(isOpen: true);

        List<Hashtable>? drawn = null;
        QelRequest? recount = null;
        var request = Player.CollectSkillOrPart(Pool, count, isRepeat, cost.IsTickets, prizes =>
        {
            // Fetched here and not below, because the screen may be closed before it shows the prizes.
            drawn = prizes;
            FlushWallet();
            recount = Player.FlushCollectData();
            if (prizes is not null) Player.FlushData([.. prizes.SelectMany(static table => PrizeTable.Read(table, chestsStayClosed: false))]);
        });
        // The server is waited for in any case, the animation only if cards came and nobody
        // skipped. Time counts from the request: an answer after 1 second leaves 2 to wait, one
        // after 4 leaves none.
        for (var left = CollectAnimaWait; !request.complate || (left > 0 && !_isSkip && drawn is not null); left -= Time.Delta) yield return null;
        // The recount comes before the reload below, so that the hints use the server's numbers.
        yield return recount;
        // Cleared before the panel opens, because its repeat action would otherwise be refused by
        // _LotteryFunc.
        drawing = false;
        // The panel gets a freshly computed cost, since this draw may have used up the tickets and
        // the next one then costs currency. The extra prize goes only with ten draws.
        if (drawn is null) _CollectOver();
        else Ui.OpenShowAllAwardPanel(drawn, null, () => _LotteryFunc(count, isRepeat: true), count == Ten ? "抽取十次" : "抽取一次", _CollectOver,
            DrawCost.Of(Pool, count).ToTable(), count == Ten ? _extraPrize : null);
    }

    void _CollectOver() => this.Live()?.LoadStatus(collectType, collectCostType);

    void ShowCost(Image icon, Label amount, int draws)
    {
        var cost = DrawCost.Of(Pool, draws);
        icon.Sprite = ZResTool.GetUserFieldSmallIcon(cost.Field);
        // This is the price before the discount, which applies only to repeats.
        amount.Text = cost.Count.ToString();
    }

    void ShowExtra()
    {
        _extraPrize = GamePara.TenDrawsExtra(GamePara.gameConfig.GetVal("choujiang_get_item", ""), Pool);
        extra.Active = _extraPrize is not null;
        if (_extraPrize is null) return;
        extraText.Text = $"{GamePara.GetToolName(_extraPrize.itemId)}x{_extraPrize.count}";
        extraIcon.Sprite = ZResTool.GetToolIcon(_extraPrize.itemId, useSmall: true);
    }

    /// <summary>Gems draw one quality higher than coins.</summary>
    void ShowOdds() => oddsText.Text = string.Join('\n', ZMethodTool.Split(GamePara.gameConfig.GetVal("choujiang_odds", ""), ',', 0)
        .Select((percent, outcome) => $"{Qualities.NameOf(outcome + 1 + (int)collectCostType)} {percent}%"));

    IEnumerator SwitchHints()
    {
        while (true)
        {
            ShowHint(_isBigPrize);
            yield return new WaitSeconds(SwitchPrizeShowInterval);
            // While a guide shows, the same hint is drawn again instead of switching.
            if (!GuideShows) _isBigPrize = !_isBigPrize;
        }
    }
}
