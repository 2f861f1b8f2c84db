using System.Collections;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>Where each mode goes after its fight.</summary>
public sealed partial class NFFight
{
    /// <summary>Seconds that the field stays in view in modes without a result screen.</summary>
    const float Linger = 2.5f;

    bool returnsToArena, hasQuit;

    public static void OpenJBSWidget(bool isWin)
    {
        ZUserData.instance?.matchType = FIGHT_TYPE_1V1;
        JBSPlayAnim = isWin;
        Jump(SystemType.锦标赛)();
    }

    /// <summary>Ends the fight without a result and leaves its scene.</summary>
    public void Quit()
    {
        hasQuit = true;
        MyStop(new() { [RoomIdKey] = roomId });
        // Neither the end sequence nor a death show may go on while the next scene loads.
        StopRoutines();
        SlowMotion.RestoreClock();
        StopModeWorld();
        if (ZUserData.instance is { isReplay: true }) GoHome(ResultPanel.OpenCombatLogWidget);
        else if (fightType == FIGHT_TYPE_ARENA_WAR && ArenaMatchWidget.currentZoneID > 0) ReturnToArena();
        else if (fightType == FIGHT_TYPE_SINGLE) LeaveTraining();
        else if (fightType == FIGHT_TYPE_DoubleCooperation_PVE) ZServer.instance?.Call("GiveUp", static (_, _) => GoHome(Jump(SystemType.世界Boss)), roomId);
        else GoHome();
    }

    /// <summary>Has the main scene run the action once, instead of opening the main screen.</summary>
    static void OpenAtHome(Action open)
    {
        MainUIManager.openWidget -= open;
        MainUIManager.openWidget += open;
    }

    internal static void GoHome(Action? open = null)
    {
        if (open is not null) OpenAtHome(open);
        VLaunch.LoadLevel(LoadingWidget.HomeScene);
    }

    /// <summary>Falls back on the main screen, so that a system that is locked doesn't leave the main scene empty.</summary>
    internal static Action Jump(SystemType system, params string[] parameters) => () =>
    {
        ZUITool.instance?.SkipWidget(system, parameters);
        if (ZWidgetBase.current is null) ZUITool.instance?.SkipWidget(SystemType.主界面);
    };

    /// <summary>Returns to the deck or the castle that was tried out.</summary>
    /// <param name="otherwise">Opens another screen after any other training; without it that's the main screen.</param>
    internal void LeaveTraining(Action? otherwise = null)
    {
        var trained = currentExerciseBattleType;
        currentExerciseBattleType = ExerciseBattleType.正常训练;
        GoHome(trained switch
        {
            ExerciseBattleType.技能训练 => BackTo(SystemType.技能, $"{Setup.formations[ZUserData.instance!.userId].roleid}"),
            ExerciseBattleType.组件训练 => BackTo(SystemType.组件),
            _ => otherwise,
        });

        static Action BackTo(SystemType system, params string[] parameters) => () =>
        {
            ZWidgetBase.opensFor = exerciseOpenedFor;
            Jump(system, parameters)();
        };
    }

    void LeaveFight(Hashtable result)
    {
        var player = ZUserData.instance!;
        var isWin = result.GetVal("isWin", 0);
        switch (fightType)
        {
            case FIGHT_TYPE_DEADBALL or FIGHT_TYPE_TROPHY or FIGHT_TYPE_ARENA_WAR when player.isReplay:
                GoHome(ResultPanel.OpenCombatLogWidget);
                break;
            // It was no win or loss of the player's own run.
            case FIGHT_TYPE_DEADBALL or FIGHT_TYPE_TROPHY or FIGHT_TYPE_DoubleCooperation_PVE when player.isWatch:
                After(Linger, static () => GoHome());
                break;
            case FIGHT_TYPE_DEADBALL or FIGHT_TYPE_TROPHY:
                // Home also when the server doesn't answer.
                ZUserData.WhenDone(player.FlushAllTrophys(), _ => After(Linger, () => GoHome(() => OpenJBSWidget(isWin == 1))));
                break;
            case FIGHT_TYPE_DoubleCooperation_PVE:
                ZUserData.WhenDone(player.FlushDoubleBossData(), static _ => GoHome(Jump(SystemType.世界Boss)));
                break;
            case FIGHT_TYPE_ARENA_WAR:
                After(Linger, ReturnToArena);
                break;
            case FIGHT_TYPE_TUTORIAL:
                ZLog.LogEvent("challenge_end_fight", new() { ["level_id"] = tutorialHT?.levelid ?? 0, ["is_win"] = isWin, ["running_time"] = _startCountdown });
                GoHome();
                break;
            case FIGHT_TYPE_CASTLE_GUIDE:
                After(5, static () => GoHome());
                break;
            case FIGHT_TYPE_JUEXING_GUIDE:
                GoHome(() => player.FlushAllChallenges(() => ZUITool.instance?.SkipWidget(SystemType.英雄, $"{player.GetUserField(UserDataFieldType.标准出战英雄)}")));
                break;
            // The result screen or the mode leaves the scene.
            case FIGHT_TYPE_UnionWar or FIGHT_TYPE_2V2 or FIGHT_TYPE_1V1 or FIGHT_TYPE_SPECIAL_1V1 or "invite" or FIGHT_TYPE_SINGLE
                or FIGHT_TYPE_NOVICE_FIRST or FIGHT_TYPE_GPVSFP or FIGHT_TYPE_FPVSFP or FIGHT_TYPE_BIGMAP_CASTLE or FIGHT_TYPE_BIGMAP_MONSTER
                or FIGHT_TYPE_SIMPLE_PVE or fightTypeCoinChallenge:
                break;
            default:
                GoHome();
                break;
        }
    }

    /// <summary>Does nothing when the fight scene has been left meanwhile.</summary>
    void After(float seconds, Action then) => Tween.Wait(seconds).WhenDone(() =>
    {
        if (this.IsLive()) then();
    });

    /// <summary>Several ways out lead here. Only the first one counts.</summary>
    public void ReturnToArena()
    {
        if (returnsToArena) return;
        returnsToArena = true;
        var other = Setup.otherData;
        if (ArenaMatchWidget.currentZoneID >= 1) ArenaMatchWidget.ReturnFromFight();
        else if (other["leitai_info"] is Hashtable room)
            ArenaMatchWidget.OpenWidget(room.GetVal("host", "")!, room.GetVal("port", 0), room.GetVal("room_type", 0), room.GetVal("room_id", 0));
        else GoHome();
    }
}
