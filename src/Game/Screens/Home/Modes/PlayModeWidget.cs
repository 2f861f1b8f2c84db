/*
 * Shows for each play mode whether it can be entered now, and why not if it can't. Open sets the
 * banners through _Init, then their red dots, and unfolds the banners unless the screen was open
 * already. A banner is first judged by its unlock record; opening hours or a season may then
 * overrule that. The world boss is settled last, when its data has arrived. Red dots are set again
 * whenever JRedPointTools calls its listeners.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The hub of the play modes: each is open, out of hours or locked. The template binds the banners that only jump.</summary>
public sealed class PlayModeWidget : ZWidget<PlayModeWidget>
{
    const int PracticeQuestion = 481, OutOfSeason = 633;
    const string PracticeAsked = "OnceClickTrain", PracticeMask = "RankSSController.SecondRight";

    /// <summary>The world boss's screen wasn't opened yet in this run.</summary>
    public static bool firstWorldBoss = true;

    public SceneObject content = null!;
    public PlayModeBtn duelBut = null!, championshipsBut = null!, worldBossBut = null!, practiceBut = null!;
    public PlayModeBtn heroChallengeBut = null!, castleWarBut = null!, coinChallengeBut = null!;

    protected override string OpeningSound => ZSoundTool.S_Form_Open;

    public override void Open()
    {
        base.Open();
        ArenaMatchWidget.LeaveRoom();
        _Init();
        CheckRedPoints();
        if (WasOpen) return;
        var delay = 0f;
        foreach (var banner in content.Children)
        {
            // Each banner starts .05 seconds after the one before: the first at .05, the tenth at
            // .5, which is then done at .75.
            delay += .05f;
            banner.Transform.LocalScale = new(0, 1, 1);
            banner.Transform.Tween(Prop.ScaleX, 1, .25f).After(delay);
        }
    }

    public void _ClickChampionships()
    {
        Player.isFirstUnlockJbs = false;
        Ui.SkipWidget(SystemType.锦标赛);
    }

    public void _ClickPractice()
    {
        // The stored value is true until the question has been asked. It turns false as soon as
        // the dialog opens, so cancelling doesn't bring the question back.
        if (!JRedPointTools.GetBool(PracticeAsked, true))
        {
            _OpenPractice();
            return;
        }
        Ui.DialogOpen(Language.Get(PracticeQuestion), _OpenPractice, cancelBtn: true);
        JRedPointTools.SetBool(PracticeAsked, false);
    }

    protected override void OnWake()
    {
        base.OnWake();
        topUI!.Load(SystemType.玩法);
        topUI.BackCallBack += Ui.BackOrHome;
        // OnDestroy has to remove this again, or the tools would go on calling a destroyed screen.
        JRedPointTools.AddListenter(CheckRedPoints);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        JRedPointTools.RemoveListenter(CheckRedPoints);
        // _OpenPractice opens this mask and leaves it open; it is closed when the hub goes.
        ZUITool.instance?.CloseWaitingMask(PracticeMask);
    }

    static void _OpenPractice()
    {
        Ui.OpenWaitingMask(name: PracticeMask);
        StartPractice(GamePara.ExerciseBattleType.正常训练);
    }

    /// <summary>Whether a mode is unlocked. Shows that on its banner, too.</summary>
    static bool IsUnlocked(PlayModeBtn mode)
    {
        var record = Player.GetSystemUnlockInfo(mode.system);
        var unlocked = record.GetVal("isUnlock", false);
        mode.SetStatus(unlocked ? PlayModeBtn.Open : PlayModeBtn.Locked, record.GetVal("lockStr", ""));
        return unlocked;
    }

    /// <summary>It would open with more points than anybody has.</summary>
    static bool IsNeverOffered(Hashtable? unlock) => unlock.GetVal("unlock_type", 0) == 2 && unlock.GetVal("count", "") == "999999";

    void _Init()
    {
        practiceBut.SetStatus(PlayModeBtn.Open);
        IsUnlocked(heroChallengeBut);
        IsUnlocked(castleWarBut);
        // A locked duel is hidden if it is never offered; otherwise its banner stays and tells why
        // it is locked. An unlocked one outside its hours shows the next start.
        if (!IsUnlocked(duelBut)) duelBut.Object.Active = !IsNeverOffered(Player.GetSystemUnlockInfo(duelBut.system));
        else if (!GamePara.JudgeDuelTime()) duelBut.SetStatus(PlayModeBtn.NotYet, GamePara.GetLatelyDuelStartTime());
        if (IsUnlocked(coinChallengeBut) && !GamePara.JudgeCoinChallengeTime()) coinChallengeBut.SetStatus(PlayModeBtn.NotYet, GamePara.CoinChallengeHours);
        if (IsUnlocked(championshipsBut))
        {
            // Hours are checked before the season. Outside them the note names the Sunday rest or
            // the hours; within them a closed season shows the banner as locked, although the
            // player has unlocked the mode.
            if (!GamePara.IsJbsStartTime())
                championshipsBut.SetStatus(PlayModeBtn.NotYet, GamePara.TodayIsWeekDay(DayOfWeek.Sunday) ? "周日休战" : GamePara.GetJbsTimeSetion());
            else if (!GamePara.CheckJbsActiveOpen()) championshipsBut.SetStatus(PlayModeBtn.Locked, Language.Get(OutOfSeason));
        }
        if (!IsUnlocked(worldBossBut)) return;
        // IsUnlocked has just shown the banner as open. That is taken back until the boss's data
        // tells whether a fight is possible.
        worldBossBut.SetStatus(PlayModeBtn.Initial);
        // The data may arrive after the hub has been closed, hence the check that it still lives.
        Player.FlushDoubleBossData(() => this.Live()?.ShowWorldBoss(Player.doubleBossData));
    }

    void ShowWorldBoss(Hashtable? boss)
    {
        var (now, (start, end)) = (GamePara.GetServerTime(), DBWidget.FollowedHours());
        // Both ends of the hours count as inside. A boss with health left but no left_times can't
        // be fought, and its banner then keeps the initial status.
        var canFight = start <= now && now <= end && boss.GetVal("boss_left_hp", 0) > 0 && boss.GetVal("left_times", 0) > 0;
        if (canFight) worldBossBut.SetStatus(PlayModeBtn.Open);
        worldBossBut.SetRedPoint(canFight && firstWorldBoss);
    }

    /// <summary>
    /// The world boss is left out here, because its dot depends on fetched data and is set in
    /// ShowWorldBoss.
    /// </summary>
    void CheckRedPoints()
    {
        duelBut.SetRedPoint(JRedPointTools.GetRedPointModuleSpecial(RedPointModuleType.巅峰对决红点));
        heroChallengeBut.SetRedPoint(JRedPointTools.GetRedPointModule(RedPointModuleType.英雄挑战红点));
        championshipsBut.SetRedPoint(JRedPointTools.GetRedPointModule(RedPointModuleType.锦标赛红点));
        castleWarBut.SetRedPoint(Player.HaveCanGetCastleChallageBox());
        coinChallengeBut.SetRedPoint(JRedPointTools.GetRedPointModuleSpecial(RedPointModuleType.金币挑战红点));
    }
}
