using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The screen of the exploration: the map, with what the player can do on it around its edges.</summary>
public sealed partial class NewPveWidget : ZWidget<NewPveWidget>, IJumpTarget
{
    const float FadeTime = .1f;

    /// <summary>Blocks touches until the prizes of a fight lie open.</summary>
    const string PrizeMask = "NewPveWidget._LoadTask";

    static readonly WaitSeconds second = new(1);

    /// <summary>How the last fight went: 1 won, 2 lost, 0 none.</summary>
    [OfPlayer] public static int fightResult;

    /// <summary>A monster that was just beaten. The next load shows how its region gains by it.</summary>
    [OfPlayer] public static PveFind? addRateData;

    /// <summary>All that lies around the map.</summary>
    public UiRect ui = null!;

    public NewPveTask? task;
    public NewPveMap? pveMap;

    /// <summary>The chapter.</summary>
    public Label levelName = null!;

    /// <summary>What the hero does while the player doesn't.</summary>
    public NewPveWidgetGuaJi? guaJi;
    public NewPveGuaJiButton? guaJiBt;
    public TriggerPackageBut? triggerPackageBut;

    /// <summary>The place that the map scrolls to as soon as it has loaded.</summary>
    [RunTime] public PveGoal skipTarget;

    /// <summary>What the tutorial points at: the region's panel, and the way to the stars' prizes.</summary>
    public UiRect godInfoBg = null!, StarBox = null!;

    CanvasGroup _group = null!;
    Routine? loadTask, _flushMasterAndAssetsTask;
    string? shownMap;
    List<Prize> heldPrizes = [];

    /// <summary>The map loads, or something on it is being dealt with.</summary>
    public override bool IsBusy => loadTask is { Running: true } || deeds > 0;

    public void Arrive(SystemType system, string[] parameters)
    {
        var goal = (PveGoal)(parameters.Number() ?? 0);
        skipTarget = goal is > PveGoal.Levels and < PveGoal.IdleChest ? goal : PveGoal.None;
        if (goal == PveGoal.IdleChest) OpenOnHookRewardDialog(GamePara.onHookUpRewardSecondMax);
        if (goal == PveGoal.StarPrizes) Ui.ShowDialog("NewPveStarPrizeDialog");
        if (goal == PveGoal.Levels)
        {
            Ui._PushOldWidget(system);
            Ui.ShowWidget("NewPveLevelsWidget");
            JRedPointTools.SetRedPointModuleSpecialAndUpdateEvent(RedPointModuleType.关卡新章节解锁红点, false);
        }
        // On its way the map may be loading still; then the load goes there.
        else if (loadTask is not { Running: true }) GoToTarget();
    }

    public override void Open()
    {
        base.Open();
        Ui.ForgetOldWidget(SystemType.关卡);
        if (ZUserData.instance?.userInfo is null) return;
        topUI?.Load(SystemType.关卡);
        JudgeSevenDayTask();
        triggerPackageBut?.Load(Player);
        _Load(anima: !WasOpen || shownMap != NewPveMapData.LOAD_MAP_ID, flushMap: true);
        shownMap = NewPveMapData.LOAD_MAP_ID;
    }

    /// <summary>Loads what the server knows again, and shows it.</summary>
    /// <param name="flushMap">Also what is on the map.</param>
    public Routine ReLoad(bool flushMap)
    {
        Player.ClearExploreMapData();
        return _Load(anima: false, flushMap);
    }

    public void FlushPveMap(bool anima, bool flushMap) => StartRoutine(FlushPveMapIEnumerator(anima, flushMap));

    /// <summary>Shows the currencies and the stamina.</summary>
    public void UpdateHuoBi() => topUI?.Load(SystemType.关卡);

    /// <summary>Keeps the map as it is until the next load, for whoever is about to change it.</summary>
    public void ShopFlushMasterAndAssetsTask()
    {
        StopRoutine(_flushMasterAndAssetsTask);
        _flushMasterAndAssetsTask = null;
    }

    public override void FlushMoney() => topUI?.FlushMoney();

    protected override void OnWake()
    {
        base.OnWake();
        if (Get<CanvasGroup>() is not { } group) return;
        _group = group;
        nameEffect.Active = newLevelTip.Active = false;
        _newLevelTipPosY = newLevelTip.Rect.AnchoredPosition.Y;
        FlushFold();
        FlushMenu();
        topUI?.BackCallBack += Back;
        WireEvents();
        JRedPointTools.AddListenter(FlushRedPoints);
        FlushRedPoints();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        JRedPointTools.RemoveListenter(FlushRedPoints);
        CloseMask();
        ZUITool.instance?.CloseWaitingMask(PrizeMask);
        ReleaseFightPrizes();
    }

    Routine _Load(bool anima, bool flushMap)
    {
        StopRoutine(loadTask);
        Ui.CloseWaitingMask(PrizeMask);
        return loadTask = StartRoutine(_LoadTask(anima, flushMap));
    }

    IEnumerator _LoadTask(bool anima, bool flushMap)
    {
        HoldFightPrizes();
        UpdateHuoBi();
        if (anima) _group.Alpha = 0;
        yield return FlushPveMapIEnumerator(anima, flushMap);
        task?.Load();
        LoadEvents();
        guaJiBt?.UpdateGuaJi(judgeUnlock: true);
        if (anima)
        {
            _group.FadeIn(FadeTime);
            yield return new WaitSeconds(FadeTime);
        }
        yield return FunctionToUnlock.CheckPlayUnlockAnima(isMainWidget: false);
        PointAtSevenDays();
        if (Novice.JudgeNoviceIsNotRunning()) Novice.StartNovice(-1);
        var gained = addRateData;
        addRateData = null;
        if (gained is not null)
        {
            if (Player.newPveResultPrize is { Count: > 0 }) Ui.OpenWaitingMask(hiddenCycle: true, PrizeMask);
            yield return AddGodRate(gained);
            Ui.CloseWaitingMask(PrizeMask);
        }
        yield return ShowFightPrizes();
        if (gained is not null) yield return Player.CheckUserStory(1);
        Player.CheckFirstUnlock(SystemType.首充, () => FreeMoment.Await(this, ByItself.FirstCharge, static () => Ui.ShowDialog(nameof(MWFirstPanel))));
        // Whoever comes for a task is shown his way first.
        if (!GoToTarget() && anima) StartRoutine(AnnounceEvents());
    }

    /// <summary>The counters leave out what the player hasn't seen yet.</summary>
    void HoldFightPrizes()
    {
        ReleaseFightPrizes();
        heldPrizes = Player.newPveResultPrize;
        Ui.newAddPrize2.AddRange(heldPrizes);
    }

    void ReleaseFightPrizes() => ZUITool.instance?.newAddPrize2.RemoveAll(heldPrizes.Contains);

    /// <summary>Presents what the last fight has brought, out of a chest if it was a great one.</summary>
    static IEnumerator ShowFightPrizes()
    {
        if (Player.newPveResultPrize is not { Count: > 0 } prizes) yield break;
        while (Player.isPlayStory) yield return null;
        Player.newPveResultPrize = [];
        if (Player.newPveResultShowBox && FightBoxShow.OpenFightBoxShow(Player.newPveResultShowBoxId, prizes) is { } show) yield return show.mainTask;
        else yield return Ui.ShowPrizeTip(prizes);
    }

    IEnumerator FlushPveMapIEnumerator(bool anima, bool flushMap)
    {
        yield return NewPveMapData.FlushData();
        if (NewPveMapData.SERVER_DATA is null) yield break;
        levelName.Text = GamePara.pve_map_name.GetValueOrDefault(NewPveMapData.LOAD_MAP_ID).GetVal("name", "");
        if (flushMap) pveMap!.Load(anima);
        _lastRateGod = null;
        UpdateGodInfoText(null, showName: false);
        if (NewPveMapData.minFlushTick <= 0) yield break;
        ShopFlushMasterAndAssetsTask();
        _flushMasterAndAssetsTask = StartRoutine(FlushWhenSomethingReturns());
    }

    IEnumerator FlushWhenSomethingReturns()
    {
        // The computer may have slept meanwhile.
        do yield return second;
        while (GamePara.GetServerTimeTick() < NewPveMapData.minFlushTick);
        while (guaJi is { isPlayAnima: true } || pveMap!.moveTask is not null || !Novice.JudgeNoviceIsNotRunning()) yield return null;
        FlushPveMap(anima: false, flushMap: true);
    }

    /// <summary>Points at what a task asks for, if there is one left. False if nothing was pointed at.</summary>
    bool GoToTarget()
    {
        // The texts for the goals stand in their order.
        const int NothingLeft = 1500;
        if (skipTarget == PveGoal.None || PveMap.Instance is not { } map) return false;
        PveItemBase? item = skipTarget switch
        {
            // One that has come back counts as well.
            PveGoal.Boss => map.GetNotDefeatMasterMinId() ?? map.monsters.Find(static monster => !NewPveMapData.HIDDEN_MONSTER_ID.Contains(monster.id)),
            PveGoal.Asset => map.GetNotCollectAssetsMinId(),
            PveGoal.God => map.GetLockGodMinId(),
            _ => NewPveMapData.HIDDEN_BOX_ID.Contains(PveAsset.Prism) ? null : map.GetCollectCudeAsset(),
        };
        if (item is not null) pveMap!.MoveTargetAndFinger(item);
        else Ui.ShowMessage(Language.Get(NothingLeft + (int)(skipTarget - PveGoal.Boss)));
        skipTarget = PveGoal.None;
        return item is not null;
    }
}
