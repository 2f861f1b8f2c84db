/*
 * Decides by fightType how a fight opens and when its units are released. SkipShow releases at
 * once. The two show routines first stop the units in HoldForShow, play the entrances and the
 * castles, and end with Land and ReportShowOver. Each reported hero then passes through
 * StartShowOver, which takes its id from startShowRoleIDs; the call that empties the list restarts
 * the routines and sets isStartShowOver. ReleaseUnreported does the same for ids that are left, so
 * a missing report can't hold the fight forever.
 */
using System.Collections;
using static Keepfall.Game.GamePara;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>What happens between the start and the release of the units: an entrance show, a count-down, or nothing.</summary>
public sealed partial class NFFight
{
    /// <summary>Seconds that a client waits for the other one's entrance show.</summary>
    const float LongestShowWait = 10;

    /// <summary>The texts of the status mask; each appears when fewer than <c>Below</c> seconds of the wait are left.</summary>
    static readonly (float Below, string Text)[] waitingTexts =
    [
        (25, "等待对手就绪中..."),
        (15, "对手貌似网络不好,再等等..."),
        (3, "对手好像掉线了,准备开战...3"),
        (2, "对手好像掉线了,准备开战...2"),
        (1, "对手好像掉线了,准备开战...1"),
    ];

    [RunTime] public NFActionMount_StartShow? startShow;

    /// <summary>The heroes whose entrance show is still running.</summary>
    readonly List<int> startShowRoleIDs = [];

    /// <summary>One hero's entrance show is over. The last one releases the fight.</summary>
    public void StartShowOver(int roleid)
    {
        // The boss fight was already released by SkipShow, so a report only notes that the player
        // has entered.
        if (fightType == FIGHT_TYPE_DoubleCooperation_PVE)
        {
            doublePlayersEntryMessage.Add(roleid);
            return;
        }
        teamL.canStandStageChange = true;
        teamR.canStandStageChange = true;
        // With the ids 7 and 9, the report of 7 leaves one and returns, and that of 9 releases the
        // fight. A repeated or unknown id isn't in the list, so it can't release a second time.
        if (!startShowRoleIDs.Remove(roleid) || startShowRoleIDs.Count > 0) return;
        isStartShowOver = true;
        startShowOverTime = QelFixedUpdateManager.time;
        // Undoes the stop made in HoldForShow.
        _SetAllRoutineStopState(false);
        foreach (var role in Teams.SelectMany(static team => team.roles)) role.trans?.prototype?.Transform.Position = role.Transform.Position;
        foreach (var role in allRoles)
        {
            role.RemovePConver(IGNORETRANSFORM, true);
            role.roleBase?.moveStateType = MoveStateType.None;
            role.roleBase?.ClearLayer(0);
            role.roleBase?.StopStandby();
            role.trans?.CheckStage();
        }
    }

    /// <summary>Plays one castle's appearing animation.</summary>
    public IEnumerator StartShowRightTask(TeamType type, bool showSupport = true)
    {
        // Serves both sides despite its name: any type but Left means the right castle.
        var castle = type == TeamType.Left ? map!.loadL : map!.loadR;
        yield return castle.ShowCastleAnim($"_{castle.skin}", showSupport);
    }

    void StartOpening(FightDataStruct data)
    {
        switch (fightType)
        {
            // Nothing is released here: unlike the other cases, this one leaves isStartShowOver
            // and showFinish untouched.
            case FIGHT_TYPE_CASTLE_CORE:
                return;
            case FIGHT_TYPE_DoubleCooperation_PVE:
                StartRangeItem("Range_00048", BossSpawnerId);
                StartRoutine(ReportBossEntryTask());
                SkipShow(data);
                teamL.InitMapCollider(init: true);
                teamR.InitMapCollider(init: true);
                return;
            case FIGHT_TYPE_THREE:
                // Comes before SkipShow, so the rates are in place when the units are released.
                SetThreeFight();
                SkipShow(data);
                return;
            case FIGHT_TYPE_BIGMAP_CASTLE or FIGHT_TYPE_BIGMAP_MONSTER:
                SkipShow(data);
                // The count-down is only a display. SkipShow has already set the fight as started.
                StartRoutine(DelayKaiDuiEffectTask(3.5f));
                return;
            case FIGHT_TYPE_DEADBALL or FIGHT_TYPE_TESTING or FIGHT_TYPE_TUTORIAL or FIGHT_TYPE_2V2 or FIGHT_TYPE_GPVSFP or FIGHT_TYPE_NOVICE_FIRST
                or FIGHT_TYPE_CASTLE_GUIDE or FIGHT_TYPE_JUEXING_GUIDE or FIGHT_TYPE_Test:
            case var _ when stopStartShow:
                // Reached for the modes listed above and, when stopStartShow is set, for any mode
                // that no earlier case has taken.
                SkipShow(data);
                StartRoutine(DelayKaiDuiEffectTask(0));
                return;
        }
        if (ShowIsAlreadyOver()) SkipShow(data);
        else StartRoutine(IsPve ? _PveStartShowTask(data) : _StartShowTask(data));
    }

    /// <summary>When catching up: whether the missed events end the show of every hero.</summary>
    bool ShowIsAlreadyOver() => ZUserData.instance is { isQuickly: true }
        && NFFightQuickly.saveDatas.Select(NFFightSync.ShowOverRole).OfType<int>().Distinct().Count() == allRoles.Count;

    void SkipShow(FightDataStruct data)
    {
        // The show routines do this in Land instead, so either way it happens once per opening.
        AddPieceServant(data);
        showFinish = true;
        isStartShowOver = true;
        startShowOverTime = QelFixedUpdateManager.time;
    }

    static IEnumerator ReportBossEntryTask()
    {
        yield return new WaitSeconds(2);
        Log.Info("延迟2秒发送SendStartShowOver");
        if (OwnHero is { } hero) NFFightSync.current?.SendStartShowOver(hero.id);
    }

    static IEnumerator WaitForHud()
    {
        while (GameWidget.instance is null) yield return null;
    }

    static IEnumerator DelayKaiDuiEffectTask(float waitTime)
    {
        yield return WaitForHud();
        // A wait of 3.5 shows 4 for half a second, then 3, 2 and 1. With 0 the loop is skipped and
        // the top bar loads as soon as there is a HUD.
        for (var shown = 0; waitTime > 0; waitTime -= Time.Delta * (QelFixedUpdateManager.current?.newGuiderTimeScale ?? 1))
        {
            var seconds = (int)MathF.Ceiling(waitTime);
            // The display is touched only when the whole second changes, not each frame.
            if (seconds != shown) GameWidget.instance?.fightTopUI?.ShowTime(seconds);
            shown = seconds;
            yield return null;
        }
        GameWidget.instance?.fightTopUI?.Load();
    }

    /// <summary>The duel's entrance: each hero throws its castle into place and jumps onto it.</summary>
    IEnumerator _StartShowTask(FightDataStruct data)
    {
        // Comes before the first yield, so units and castles are held before the routine waits for
        // anything.
        var entrances = HoldForShow(hideSupports: true);
        yield return null;
        yield return WaitForHud();
        GameWidget.instance!.HiddenUI(0);
        while (MatchLoadingWgt.instance is { Object.Active: true } || LoadingWidget.instance is { Object.Active: true }) yield return null;
        GameWidget.instance?.fightTopUI?.Load();
        yield return WaitForLoadingMask();

        foreach (var entrance in entrances) entrance.Throw();
        RoleEntrance.ThrowItems(startShow);
        yield return new WaitSeconds(RoleEntrance.ThrowTime);
        // ShowCastles has started both animations before the first is awaited, so they run side by
        // side and the wait lasts as long as the longer one.
        foreach (var castle in ShowCastles(showSupport: true)) yield return castle;
        foreach (var entrance in entrances) entrance.Jump();
        yield return new WaitSeconds(RoleEntrance.JumpTime);
        yield return Land(data, entrances, opponentDelay: 0);

        ReportShowOver();
        yield return WaitForOtherShows();
        ReleaseUnreported();
    }

    IEnumerator _PveStartShowTask(FightDataStruct data)
    {
        var entrances = HoldForShow(hideSupports: false);
        yield return null;
        yield return WaitForHud();
        GameWidget.instance!.HiddenUI(0);
        var topBar = GameWidget.instance.fightTopUI?.Load();
        yield return WaitForLoadingMask();

        // Here the castles appear while the heroes jump; they are awaited only after the jump
        // time.
        var castles = ShowCastles(showSupport: false);
        foreach (var entrance in entrances) entrance.Jump();
        yield return new WaitSeconds(RoleEntrance.JumpTime);
        foreach (var castle in castles) yield return castle;
        yield return Land(data, entrances, opponentDelay: 1);

        ReportShowOver();
        yield return topBar;
        // The mode's world starts before the heroes are released. There is no wait for other
        // clients: ids still open are released right after it.
        if (fightType == FIGHT_TYPE_SIMPLE_PVE) NewPveManager.StartWorld();
        else CoinChallengeWorld.StartCoinChallengeWorld();
        ReleaseUnreported();
    }

    RoleEntrance[] HoldForShow(bool hideSupports)
    {
        showFinish = false;
        _SetAllRoutineStopState(true);
        RoleEntrance[] entrances = [.. allRoles.Select(static role => new RoleEntrance(role))];
        map!.loadL.HiddenCastle(hideSupports);
        map.loadR.HiddenCastle(hideSupports);
        return entrances;
    }

    IEnumerator WaitForLoadingMask()
    {
        while (!startCloseMask) yield return null;
        // Leaves half a second after the mask is told to close before the show goes on.
        yield return new WaitSeconds(.5f);
    }

    Routine[] ShowCastles(bool showSupport) =>
        [StartRoutine(StartShowRightTask(TeamType.Left, showSupport)), StartRoutine(StartShowRightTask(TeamType.Right, showSupport))];

    /// <param name="opponentDelay">Seconds more until the right side's heroes may attack.</param>
    IEnumerator Land(FightDataStruct data, RoleEntrance[] entrances, float opponentDelay)
    {
        AddPieceServant(data);
        // A hero of the right side gets the extra delay, all others 0. The duel passes 0, so both
        // sides are equal there.
        foreach (var entrance in entrances) entrance.Land(entrance.Role.team == teamR ? opponentDelay : 0);
        foreach (var role in allRoles) role.trans?.CheckStage();
        // One hero with a RoleAnimLayer is enough to make everybody wait 2.5 s instead of .5 s.
        yield return new WaitSeconds(allRoles.Exists(static role => role.roleBase is RoleAnimLayer) ? 2.5f : .5f);
    }

    void ReportShowOver()
    {
        showFinish = true;
        foreach (var role in allRoles)
        {
            // Reads as controlled, or computer-run on the main client. Only one client thus speaks
            // for a computer-run hero, while each player's client reports its own.
            if (role.IsControlled || role.isAI && clientId == mainClientId) NFFightSync.current?.SendStartShowOver(role.id);
            role.roleBase?.StopStandby();
        }
    }

    IEnumerator WaitForOtherShows()
    {
        var shown = 0;
        // Of the 10 s, the first frame already lies below the limits of 25 and 15, so the first
        // two texts are set in one go and the second stays. The count-down texts follow below 3, 2
        // and 1 s.
        var left = LongestShowWait;
        while (startShowRoleIDs.Count > 0 && left > 0)
        {
            yield return null;
            left -= Time.Delta;
            // This client's own reports arrive during that frame; without the check the mask would flash in every local fight.
            if (startShowRoleIDs.Count == 0) break;
            // Who looks on waits for the recorded reports, not for an opponent.
            while (!GameWidget.IsSpectating && shown < waitingTexts.Length && left < waitingTexts[shown].Below)
            {
                ZUITool.instance?.ShowStatusMask(waitingTexts[shown].Text);
                shown++;
            }
        }
        // The mask is taken away only if this wait has put it up.
        if (shown > 0) ZUITool.instance?.HiddenStatusMask();
    }

    void ReleaseUnreported()
    {
        // Goes through a copy, because StartShowOver removes each id from the list. If all reports
        // came in time, the list is empty and nothing happens.
        foreach (var id in startShowRoleIDs.ToArray()) StartShowOver(id);
    }
}
