using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The cup road: the player's rank, the prizes along the way, the day's and the season's prize, and the button that starts a duel.</summary>
public sealed class NewRankWidget : ZWidget<NewRankWidget>, IJumpTarget
{
    /// <summary>The best points from which a new tier is celebrated with what it unlocks.</summary>
    const int FirstNews = 211;

    /// <summary>Points a second.</summary>
    const float CountSpeed = 20;

    const string OfferedPacks = "UpDanTodayShow", DayPrize = "day prize";

    public MWCupAward card = null!;
    public CupRoad road = null!;
    public DuanweiAward nextAward = null!;
    public SeasonNumberAndCountTime seasonClock = null!;
    public UiRect dayAward = null!, fightBtn = null!;
    public SceneObject awardRedIma = null!, awardGlow = null!, seasonRedIma = null!, finger = null!;

    Routine? result;

    public override bool IsBusy => result is { Running: true };

    protected override string OpeningSound => ZSoundTool.S_Form_Open;

    public override void Open()
    {
        base.Open();
        Ui.ForgetOldWidget(SystemType.对战);
        topUI!.Load(SystemType.对战);
        card.Refresh();
        seasonClock.Load();
        road.Load();
        ShowDots();
        result = StartRoutine(ShowResult());
        // A day or a duel may have passed since the prizes were loaded.
        Player.FlushAwardStatus(Refresh);
    }

    /// <summary>With the parameter 1, a finger points at the fight button.</summary>
    public void Arrive(SystemType system, string[] parameters)
    {
        if (parameters.Number() == 1) PlayBattleNoviceAnima();
    }

    public void PlayBattleNoviceAnima() => finger.Active = true;

    /// <summary>Searches for an opponent in a ranked duel. One that can promote is announced first.</summary>
    public void Duel()
    {
        if (Ui.CheckMatchStateTips()) return;
        if (MWCupAward.IsPromotionAhead(Player.GetUser()) && Ui.Open<RankLevelUpTipPanel>() is { } panel)
            panel.Load(MWCupAward.NextTier(Player.GetUser().GetVal("weiwang", 0)), Search);
        else Search();

        static void Search()
        {
            Player.matchType = GamePara.FIGHT_TYPE_1V1;
            Ui.SkipWidget(SystemType.匹配);
        }
    }

    public void ClickDayAward()
    {
        var unlock = Player.GetSystemUnlockInfo(SystemType.段位每日奖励);
        if (!unlock.GetVal("isUnlock", false)) Ui.ShowMessage(unlock.GetVal("tipsStr", ""));
        else if (Player.isDayPrize != 0) Ui.Open<NewRankDayAwardPanel>()?.Open();
        else
        {
            // At once, for a double click. The claim's end reads it anew.
            Player.isDayPrize = 1;
            ZServer.instance?.Call("GetDayDanweiPrize", (code, data) => Claimed(code == 0 ? data as Hashtable : null, dayAward), 1);
        }
    }

    public void ShowRules() => Ui.Open<SeasonSettlementDialog>()?.Open();

    public void ShowSeasonPrize() => Ui.Open<SeasonTextAndTip>()?.Open();

    public void ShowTiers()
    {
        Ui.OpenWidget<RAWidget>();
        Ui._PushOldWidget(SystemType.对战);
    }

    public void ShowRanking() => Ui.Open<RankingListDialog>()?.Open();

    /// <summary>Shows what a claim gave, and what is left to claim.</summary>
    public void Claimed(Hashtable? prizes, UiRect? from)
    {
        Player.FlushAwardStatus(() =>
        {
            Refresh();
            if (!Destroyed) road.ShowWaiting();
        });
        Ui.OpenShowAwardWidget(prizes, from);
    }

    /// <summary>Shows what can be claimed now.</summary>
    public void Refresh()
    {
        if (Destroyed) return;
        card.Refresh();
        road.ShowStatus();
        ShowDots();
    }

    protected override void OnWake()
    {
        base.OnWake();
        topUI!.BackCallBack += Ui.BackOrHome;
        awardRedIma.Active = false;
        Ui.InitBoxShakeAnim(DayPrize, dayAward);
    }

    /// <summary>After a won duel cups fly to the card, and a new tier is celebrated.</summary>
    IEnumerator ShowResult()
    {
        var (before, best, now) = (Ui.oldWeiWang, Ui.oldMaxWeiWang, Player.GetUser().GetVal("weiwang", 0));
        Ui.oldWeiWang = Ui.oldMaxWeiWang = null;
        var promoted = false;
        if (before is { } from)
        {
            card.Counts = true;
            card.Launch(from);
            Player.CheckPlayRankTips();
            yield return new WaitSeconds(1);
            yield return FlyGain(from, now);
            card.Counts = false;
            if (ZUITool.CheckUpDuanWei(from, now)) yield return card.ShowAnim();
            else card.Refresh();
            var isNewTier = ZUITool.CheckUpDuanWei(best ?? from, Player.GetMaxWeiWang());
            if (isNewTier && Player.GetMaxWeiWang() >= FirstNews && Ui.Open<RAWidgetUnLockInfoDialog>() is { } news)
            {
                news.Load(GamePara.GetDuanWei(now));
                while (news.IsLive()) yield return null;
                promoted = true;
            }
        }
        if (best is { } old && road.ReachedSince(old) is { } reached)
        {
            nextAward.Transform.Position = card.CurrentAwardIcon.Transform.Position;
            nextAward.Load(GamePara.myDuanweiBoxPrize[reached.weiWang], reached.duanWeiAwardItem.icon.Transform.Position);
        }
        if (promoted) StartRoutine(OfferPack());
    }

    /// <summary>What was won flies to the card, which counts it up behind: points, or from the top tier on stars.</summary>
    IEnumerator FlyGain(int from, int now)
    {
        const int Icons = 8;
        var hasStars = from >= RankNumberOrStarLevelShow.ShowStarNumber;
        var (first, last) = hasStars ? (RankNumberOrStarLevelShow.StarsOf(from), RankNumberOrStarLevelShow.StarsOf(now)) : (from, now);
        if (last <= first) yield break;
        var (flying, target) = (true, from);
        var counter = card.text_nowCup.Object.Rect;
        ZUIEffect.current?.AddItemEffect(
            hasStars ? ZUIEffect.AddItemType.Star : ZUIEffect.AddItemType.Cup, first, last, hasStars ? 1 : (last - first) / Icons,
            fightBtn.GetCenterPos(), counter.GetCenterPos(), counter,
            reached => target = hasStars ? from + (reached - first) * RankNumberOrStarLevelShow.OneStarNeedRankNumber : reached,
            complete: () => flying = false, flyType: ZUIEffect.FlyType.Curve);
        for (float shown = from; flying && ZUIEffect.current.IsLive() || shown < target;)
        {
            yield return null;
            var before = (int)shown;
            shown = Math.Min(shown + Time.Delta * CountSpeed, target);
            if ((int)shown == before) continue;
            ZSoundTool.PlaySound(ZSoundTool.S_Coin_Up);
            card.Count((int)shown);
        }
    }

    /// <summary>Offers the pack of a new tier, once it is known.</summary>
    static IEnumerator OfferPack()
    {
        yield return new WaitSeconds(1);
        yield return new FreeMoment(ByItself.TierPack);
        if (!Player.SystemIsUnlock(SystemType.优惠礼包) || Player.upDanGiftBagDatas is not [.., var pack]) yield break;
        var id = pack.GetVal("id", 0);
        if (!JRedPointTools.GetList<int>(OfferedPacks).Contains(id)) Ui.Open<UpRankAwardDialog>()?.Load(pack, () => JRedPointTools.AddList(OfferedPacks, [id]));
    }

    void ShowDots()
    {
        var waited = awardRedIma.Active;
        var hasDayPrize = Player.SystemIsUnlock(SystemType.段位每日奖励);
        foreach (var picture in dayAward.Object.FindAllBelow<Image>()) picture.Material = hasDayPrize ? null : Material.Grey;
        awardRedIma.Active = awardGlow.Active = hasDayPrize && Player.GetDliayFightAwardRedPoint();
        if (!awardRedIma.Active) Ui.StopBoxShareAnimByName(DayPrize);
        else if (!waited) Ui.PlayBoxShakeAnimByName(DayPrize, 1.3f, 5, 8);
        seasonRedIma.Active = SeasonPrizeBox.Waits;
    }
}
