/*
 * Runs the tournament's main screen, from the entry through the fights to the claim of the chest.
 * Open and every later refresh go through NeedFlushData, which hands the run's data to
 * ShowMainView and puts the entry panel over it while there is no run. ShowMainView stores wins
 * and losses, which the chest, the marks and isOver then read. The start button serves two ends:
 * ClickFight starts a match or, once the run is over, claims the chest and leaves for the main
 * screen.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The tournament: the rules of the day, the run's wins and losses, and the chest that they have earned.</summary>
public sealed partial class JBSWidget : ZWidget<JBSWidget>
{
    const int MostWins = 10, MostLosses = 3;
    const int LossesText = 282, WinsText = 283, HeroForbiddenText = 620, SkillForbiddenText = 626, RulesText = 632, UnseenText = 642, LevelsText = 643;

    public JBSApply applyPanel = null!;
    public JBSHelpPanel helpPanel = null!;

    public Button btn_box = null!, btn_start = null!, btn_more = null!, btn_PalyingMethod = null!, winInfoBt = null!, loseInfoBt = null!;
    public Button btn_setHero = null!, btn_setSkill = null!, btn_setCastle = null!;
    public Label startText = null!, startTime = null!, JbsSettingHint = null!, winText = null!, loseText = null!;
    public SceneObject skill_redPoint = null!, castle_redPoint = null!, hero_redPoint = null!;

    /// <summary>Rows of marks, each with its socket.</summary>
    public SceneObject winImagePTrans = null!, loseImagePTrans = null!;

    int current_Win_Count, current_Lose_Count;

    /// <summary>False from the claim of the chest on, until the screen shows the next run.</summary>
    bool canclick = true;

    /// <summary>
    /// Either end is enough: a run closes with the tenth win or the third loss, whichever comes
    /// first.
    /// </summary>
    bool isOver => current_Lose_Count >= MostLosses || current_Win_Count >= MostWins;

    public override void Open()
    {
        base.Open();
        Player.SetJBSBattleData();
        Object.Transform.Tween(Prop.Scale, System.Numerics.Vector3.One, .3f);
        startTime.Text = "开始时间: " + GamePara.GetJbsTimeSetion();
        NeedFlushData();
    }

    /// <summary>Shows the run, or the entry while there is none.</summary>
    public void NeedFlushData()
    {
        canclick = true;
        Player.SetJbsRoleMustSkill();
        // A formatid of 0 or none means that the player isn't in a run.
        var hasRun = Player.TrophyData.GetVal("formatid", 0) != 0;
        // Without a run an empty table stands in, so the screen behind the entry panel shows no
        // wins and no losses.
        ShowMainView(hasRun ? Player.TrophyData! : []);
        // The entry is free while "total" is 0.
        if (hasRun) applyPanel.Object.Active = false;
        else applyPanel.Open(Player.TrophyData.GetVal("total", 0) == 0);
    }

    protected override void OnWake()
    {
        base.OnWake();
        btn_setHero.AddListener(() => SetUp(SystemType.英雄, RedPointModuleType.锦标赛英雄红点));
        btn_setSkill.AddListener(() => SetUp(SystemType.技能, RedPointModuleType.锦标赛技能红点));
        btn_setCastle.AddListener(ClickSetCastle);
        btn_box.Clicked += ClickCurrentBoxPrize;
        btn_more.Clicked += ClickMore;
        btn_start.Clicked += ClickFight;
        winInfoBt.AddToolDialogClick(WinsText);
        loseInfoBt.AddToolDialogClick(LossesText);
        btn_PalyingMethod.AddTextPopWindowClick(RulesText);
        JbsSettingHint.Text = Language.Get(LevelsText);
        topUI!.Load(SystemType.锦标赛);
        topUI.BackCallBack += static () => Ui.SkipWidget(SystemType.玩法);
        topUI.TipCallBack += helpPanel.Load;
        ShowRedPoints();
        JRedPointTools.AddListenter(ShowRedPoints);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The listener was added to a static class, which would otherwise go on calling a
        // destroyed screen.
        JRedPointTools.RemoveListenter(ShowRedPoints);
    }

    void ShowRedPoints()
    {
        skill_redPoint.Active = JRedPointTools.GetRedPointModule(RedPointModuleType.锦标赛技能红点);
        castle_redPoint.Active = JRedPointTools.GetRedPointModule(RedPointModuleType.锦标赛战塔红点);
        hero_redPoint.Active = JRedPointTools.GetRedPointModule(RedPointModuleType.锦标赛英雄红点);
    }

    void ClickSetCastle() => SetUp(SystemType.组件, RedPointModuleType.锦标赛战塔红点);

    /// <summary>
    /// Opens the setup screen with the tournament as the way back, and clears its red point, which
    /// ClickFight would otherwise still warn about.
    /// </summary>
    void SetUp(SystemType system, RedPointModuleType dot)
    {
        Ui.PushOldAndSkipNewWidget(SystemType.锦标赛, system);
        JRedPointTools.SetRedPointModule(dot, false);
    }

    void ShowMainView(Hashtable data)
    {
        // Both counts come first, since SetBoxData and isOver read them. The clamp keeps chest and
        // marks in range: 12 wins count as 10.
        current_Win_Count = Math.Clamp(data.GetVal("win", 0), 0, MostWins);
        current_Lose_Count = data.GetVal("lose", 0);
        ShowRules();
        var hasWon = GamePara.JBSPlayAnim && current_Win_Count > 0;
        // Cleared whether it was used or not, so one win is celebrated once and a later refresh
        // shows the chest at rest.
        GamePara.JBSPlayAnim = false;
        if (hasWon) BoxAnimTask(current_Win_Count);
        else SetBoxData(current_Win_Count);

        ShowMarks(winImagePTrans, current_Win_Count);
        ShowMarks(loseImagePTrans, current_Lose_Count);
        if (hasWon)
        {
            // Wins count from 1 and marks from 0, so the fourth win is mark 3. It is enlarged at
            // once and shrinks into its socket after 1.4 seconds, while the chests are changing.
            var newest = MarkOf(winImagePTrans, current_Win_Count - 1).Transform;
            Prop.Zoom.Set(newest, 2.5f);
            newest.Tween(Prop.Zoom, 1, .3f).With(Ease.ExpoIn).After(1.4f);
        }
        winText.Text = $"胜场{current_Win_Count}/{MostWins}";
        loseText.Text = $"负场{current_Lose_Count}/{MostLosses}";
        nextIncreaseAward_Group.Active = !isOver;
        overGroup.Active = isOver;
        startText.Text = isOver ? "领取奖励" : "开战";
    }

    static void ShowMarks(SceneObject row, int count)
    {
        for (var i = 0; i < row.ChildCount; i++) MarkOf(row, i).Active = i < count;
    }

    /// <summary>
    /// The mark is the socket's first child; hiding it leaves the empty socket in view.
    /// </summary>
    static SceneObject MarkOf(SceneObject row, int index) => row.Child(index).Child(0);

    void ClickFight()
    {
        // The claim comes before all checks, so a finished run can be cashed in outside the
        // opening hours and with any setup. The checks after it run from those that forbid a fight
        // to the red points, which only ask for a confirmation.
        if (isOver) ClickGetPrize();
        else if (!GamePara.IsJbsStartTime()) Ui.ShowMessage($"锦标赛{GamePara.GetJbsStartTime()}开启");
        else if (CastleCost() > GamePara.JBS_CASTLE_MAX_COST)
            Ui.DialogOpen("材料数超出限制，前往锦标赛战塔配置界面修改。", ClickSetCastle, canCancel: false, affirmText: "前往", cancelText: "取消");
        else if (Player.IsJbsForbSkill()) Ui.ShowMessage(Language.Get(SkillForbiddenText));
        else if (Player.IsJbsForbRole()) Ui.ShowMessage(Language.Get(HeroForbiddenText));
        else if (skill_redPoint.Active || castle_redPoint.Active || hero_redPoint.Active) Ui.DialogOpen(Language.Get(UnseenText), StartFight, cancelBtn: true);
        else StartFight();
    }

    /// <summary>
    /// A castle that was never saved is read as the empty list "[]".
    /// </summary>
    static int CastleCost() => CastleTables.Rules.Cost(CastleTables.Read(Player.GetCastleData(WidgetEntranceType.锦标赛).GetVal("castle1", "[]")));

    static void StartFight()
    {
        // The format of the day picks the kind of match: BallGame has its own logic, and other
        // formats use the ranked one.
        IJBSLogic entry = Player.TrophyConfig.GetVal("formatid", 0) == BallGame ? new DeadballLogic() : new RankLogic();
        entry.StartFight();
    }

    /// <summary>
    /// The trophies are loaded anew before the main screen opens.
    /// </summary>
    static void Leave() => Player.FlushAllTrophys(static () => Ui.SkipWidget(SystemType.主界面));

    void ClickGetPrize()
    {
        // Keeps a second click from claiming the same chest while the first claim is under way.
        // The last callback below opens the way for another try; after a success it stays shut
        // until NeedFlushData.
        if (!canclick) return;
        canclick = false;
        // The chest is chosen by wins alone, so a run that ended with three losses still pays for
        // the wins it had.
        var box = GamePara.GetJBSBoxID(current_Win_Count);
        Player.OpenBox(ZUserData.OpenboxMathod.jbsBox, box, prizes =>
        {
            // Home has questions of its own, which would cover the chest.
            if (Ui.OpenBox(prizes, box) is { } opening) opening.OnClose += Leave;
            else Leave();
        }, () => canclick = true, 0);
    }
}
