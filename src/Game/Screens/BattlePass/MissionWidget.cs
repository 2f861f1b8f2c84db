/*
 * Runs the battle pass screen. The first Open draws the season with ShowSeason; a later one goes
 * through Renew, which redraws it only if the season has changed. ShowSeason fills the strip of
 * levels and calls ShowPass, which sets the look of the free or advanced pass and then the medals.
 * FlushWarData fetches fresh data and ends in ShowPass too. The fields season, seasonEnd and
 * wasFree hold what is on show, so that later calls can notice a change.
 */
using System.Collections;
using static Keepfall.Game.RedPointModuleType;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The battle pass of the season: a page with the prizes of its levels, and one with its tasks.</summary>
public sealed class MissionWidget : ZWidget<MissionWidget>, IJumpTarget, IRewardScreen, ITipFollower
{
    const int FreePass = 1, SeasonEndedText = 210, NewSeasonText = 211, OnThisPageText = 1357;
    const float FollowTime = .3f;

    /// <summary>The next visit offers the advanced pass of a season that has just begun.</summary>
    [OfPlayer] public static bool CAN_SHOW_SEASON_DIALOG;

    /// <summary>The advanced pass has been offered since the game was started.</summary>
    static bool IS_FIRST;

    /// <summary>Only levels in view have a row.</summary>
    public LoopScrollViewH levels = null!;
    public MissionTaskUI missionTaskUI = null!;
    public MissionTreasury missionTreasury = null!;
    public VStatusController statusController = null!;
    public ButCommonItem SwitchMissionRewardBut = null!, SwitchMissionTaskBut = null!;
    public Label seasonName = null!, seasonTime = null!, levelText = null!, progressText = null!;
    public Slider progress = null!;

    /// <summary>Where medals fly to.</summary>
    public UiRect warMedalIconTrans = null!;

    /// <summary>Buys what is missing to the next level. The mark takes its place after the last one.</summary>
    public Button getExpBtn = null!;
    public SceneObject game_getexpTip = null!, todayGetAwardEndTip = null!;

    /// <summary>Leads to the advanced pass, until the player has it.</summary>
    public Button advanceBtn = null!;
    public SceneObject levelEffect = null!;

    MissionInterfaceType _currentMissionInterfaceType;
    DateTime seasonEnd;
    int season, secondsLeft;
    bool wasFree;

    public enum MissionInterfaceType { 等级奖励 = 1, 任务 }

    protected override string OpeningSound => "Form_Open";

    public override void Open()
    {
        base.Open();
        topUI!.Load(SystemType.战令);
        Player.CheckUpDateMissionTask();
        if (WasOpen)
        {
            StartRoutine(Renew());
            return;
        }
        missionTaskUI.Init();
        // SwitchMissionInterface answers a switch to the present page with a message, so a call
        // from code must test for it first.
        if (_currentMissionInterfaceType != MissionInterfaceType.等级奖励) SwitchMissionInterface(MissionInterfaceType.等级奖励);
        ShowSeason();
        StartRoutine(SeasonTurn.ShowPassPrizes());
        FreeMoment.Await(this, ByItself.PassNews, OfferAdvancedPass);
        // Medals may have come since the login.
        FlushWarData();
    }

    /// <summary>A parameter opens the tasks, and names their list.</summary>
    public void Arrive(SystemType system, string[] parameters)
    {
        // Without a number among the parameters, the page stays as it is.
        if (parameters.Number() is not { } list) return;
        if (_currentMissionInterfaceType != MissionInterfaceType.任务) SwitchMissionInterface(MissionInterfaceType.任务);
        missionTaskUI.SwitchMissionTask((MissionTaskUI.MissionTaskType)list);
    }

    public void SwitchMissionInterface(MissionInterfaceType type)
    {
        // The field starts at 0, which is neither page, so the first switch gets through.
        if (type == _currentMissionInterfaceType)
        {
            Ui.ShowMessage(Language.Get(OnThisPageText));
            return;
        }
        _currentMissionInterfaceType = type;
        statusController.Apply(type.ToString());
        SwitchMissionRewardBut.Load(type == MissionInterfaceType.等级奖励);
        SwitchMissionTaskBut.Load(type == MissionInterfaceType.任务);
    }

    /// <summary>Reloads the pass.</summary>
    public Routine FlushWarData() => StartRoutine(FlushWarDataTask());

    /// <summary>Shows the level and the medals, and which prizes can be taken.</summary>
    public void ChangeWarMedalUI() => ChangeWarMedalUI(Player.warMakeLevel, Player.warMakeProgress, Player.warMakeCoinAward);

    /// <summary>Counts along while medals fly in.</summary>
    public void ShowCount(PrizeType type, int count)
    {
        if (type != PrizeType.war_medal) return;
        // The count is split into a level, the medals towards the next one and those for the
        // treasury, so the bar and level move along during the flight.
        var (level, medals, stored) = ZUserData.SplitWarMedals(count);
        ChangeWarMedalUI(level, medals, stored);
    }

    /// <summary>
    /// Medals fly to the treasury only when the total is above the maximum; at exactly the maximum
    /// they still go to the medal icon.
    /// </summary>
    public override RewardTarget? TargetOf(PrizeType type) => type != PrizeType.war_medal ? base.TargetOf(type)
        : new(Player.GetUserField(UserDataFieldType.总战令奖章) > GamePara.missionWarMedalMaxCount ? missionTreasury.boxIconTrans : warMedalIconTrans);

    public void MoveAwardShowAllInfo(float addX)
    {
        // Elastic movement could pull the strip back from beyond its ends, so it is off until
        // CloseInfoDailog restores it. Stop ends a scroll still running, which would work against
        // the tween.
        levels.Movement = ScrollMovement.Unrestricted;
        levels.Stop();
        levels.Content.Tween(Prop.AnchoredX, levels.Content.AnchoredPosition.X - addX, FollowTime);
    }

    public void CloseInfoDailog() => levels.Movement = ScrollMovement.Elastic;

    protected override void OnWake()
    {
        base.OnWake();
        topUI!.BackCallBack += Ui.BackOrHome;
        SwitchMissionRewardBut.Init(() => SwitchMissionInterface(MissionInterfaceType.等级奖励));
        SwitchMissionTaskBut.Init(() => SwitchMissionInterface(MissionInterfaceType.任务));
        getExpBtn.AddListener(() => BuyForGems(MissionGemUnlockDialog.GemBuyType.UpLv));
        advanceBtn.AddListener(OpenAdvancedPass);
        JRedPointTools.AddListenter(ShowDots);
        ShowDots();
    }

    protected override void OnDestroy()
    {
        // Pairs with OnWake. The static listener list would otherwise go on calling a destroyed
        // screen.
        JRedPointTools.RemoveListenter(ShowDots);
        base.OnDestroy();
    }

    protected override void OnFrame()
    {
        var left = GamePara.SecondsUntil(seasonEnd);
        // Runs each frame, but the text is written only when the number of seconds changes.
        if (left == secondsLeft) return;
        secondsLeft = left;
        seasonTime.Text = SeasonTurn.Countdown(left);
    }

    /// <summary>Sells the advanced pass: at the till, or where that is closed for gems.</summary>
    internal static void OpenAdvancedPass()
    {
        // Does nothing for a player who already has the advanced pass, so callers needn't check.
        if (Ui.CheckMatchStateTips() || Player.warMakeType != FreePass) return;
        // Set however the offer was reached, so after a click on the button the screen no longer
        // makes it by itself.
        IS_FIRST = true;
        if (Till.IsOpen) Ui.Open<MissionUnlockDialog>()?.Open();
        else BuyForGems(MissionGemUnlockDialog.GemBuyType.UpType);
    }

    static void BuyForGems(MissionGemUnlockDialog.GemBuyType what)
    {
        if (!Ui.CheckMatchStateTips()) Ui.Open<MissionGemUnlockDialog>()?.Open(what);
    }

    static void Advanced()
    {
        Ui.ShowMessage("城主令进阶成功");
        Ui.GetSCanvasClidrenComponent<MissionUnlockDialog>()?.Close();
    }

    static void OfferAdvancedPass()
    {
        // A new season comes first and asks even if the pass was offered before. The flag is
        // cleared before the question, so a refusal isn't followed by the same question on the
        // next visit.
        if (CAN_SHOW_SEASON_DIALOG)
        {
            CAN_SHOW_SEASON_DIALOG = false;
            Ui.DialogOpen(Language.Get(NewSeasonText), OpenAdvancedPass, cancelBtn: true);
        }
        else if (!IS_FIRST) OpenAdvancedPass();
    }

    /// <summary>When the season has ended, first tells the player.</summary>
    IEnumerator Renew()
    {
        var next = GamePara.GetCurrentWarMakeSeasonNum();
        if (season == next)
        {
            FlushWarData();
            yield break;
        }
        // Stored before the wait below, so that another visit in the meantime finds the season
        // current and doesn't announce its end twice.
        season = next;
        StartRoutine(SeasonTurn.ShowPassPrizes());
        yield return new FreeMoment(ByItself.PassNews);
        // Both answers run Show: the new season has to be drawn whichever the player chooses.
        Ui.DialogOpen(Language.Get(SeasonEndedText), Show, Show, cancelBtn: true);

        void Show() => this.Live()?.ShowSeason();
    }

    IEnumerator FlushWarDataTask()
    {
        // The array makes all three calls before the loop starts; the loop then waits for one
        // after the other, and ShowPass draws after the last.
        foreach (var request in (QelRequest[])[Player.FlushWarMakeData(), Player.FlushUserInfo(), Player.FlushWarMakesStatus(mask: false)])
            yield return request;
        ShowPass();
    }

    void ShowSeason()
    {
        var row = GamePara.GetWarMakeCurrentSeason();
        if (row is null) Log.Error("赛季数据为空");
        // Without a row the page goes on with season 1, an empty name and the default end time.
        season = row.GetVal("id", 1);
        seasonName.Text = row.GetVal("name", "");
        seasonEnd = row is null ? default : SeasonTurn.EndOf(row);
        missionTreasury.Load();
        levels.Load(GamePara.WarAwards(season));
        // Has to come before ScrollTo, which reads the size of the content.
        levels.BuildContent();
        ShowPass();
        ScrollTo(Player.GetTargetLevelCanGetLastAwardIndex(Player.warMakeLevel, season));
    }

    /// <summary>The looks of the free or the advanced pass, and the medals.</summary>
    void ShowPass()
    {
        var isFree = Player.warMakeType == FreePass;
        // Congratulates only when a pass last shown as free is now advanced. wasFree starts as
        // false, so opening the screen with the advanced pass says nothing.
        if (wasFree && !isFree) Advanced();
        wasFree = isFree;
        // The same controller also receives the page name in SwitchMissionInterface.
        statusController.Apply(isFree ? "普通" : "高级");
        // Cleared first, as each refresh comes through here and would add one more effect.
        levelEffect.ClearChildren();
        if (isFree) ZResTool.ShowEffect("UI_ZL_Level_base_blue", levelEffect);
        ChangeWarMedalUI();
    }

    void ChangeWarMedalUI(int level, int medals, int stored)
    {
        var (needed, isLast) = (GamePara.missionWarMedalMax, level >= GamePara.missionWarMedalMaxLevel);
        levelText.Text = level.ToString();
        // At 150 of 600 medals the bar stands at .25. After the last level it is full and the text
        // reads 600/600; a zero maximum also fills it, which avoids a division by zero.
        progress.Value = isLast || needed == 0 ? 1 : (float)medals / needed;
        progressText.Text = $"{(isLast ? needed : medals)}/{needed}";
        todayGetAwardEndTip.Active = isLast;
        getExpBtn.Object.Active = !isLast;
        missionTreasury.FlushStockpileCoinCount(stored);
        levels.FlushData();
    }

    /// <summary>Brings a level to the middle of the strip.</summary>
    void ScrollTo(int level)
    {
        var (strip, view) = (levels.Content.Size.X, levels.Object.Rect.Size.X);
        var pitch = levels.ItemTemplate!.Size.X + levels.Spacing.X;
        // The middle of the level minus half the view, kept within the strip. With a pitch of 200,
        // a view of 1000 and a strip of 10000, level 10 gives 9.5 * 200 - 500 = 1400, so the
        // content moves to -1400. Level 1 would give -400 and stays at 0. A strip shorter than the
        // view doesn't move.
        Prop.AnchoredX.Set(levels.Content, -Math.Clamp((level - .5f) * pitch - view / 2, 0, Math.Max(0, strip - view)));
    }

    void ShowDots()
    {
        // The dots depend on the player's data, so nothing is drawn while there is none.
        if (ZUserData.instance is null) return;
        game_getexpTip.Active = JRedPointTools.GetRedPointModuleSpecial(战令购买经验红点);
        SwitchMissionRewardBut.SetRedPoint(JRedPointTools.GetRedPointModule(战令红点));
        SwitchMissionTaskBut.SetRedPoint(ZUserData.GetWarMedalTaskRedPoint());
    }
}
