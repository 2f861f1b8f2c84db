using System.Collections;
using static Keepfall.Game.GamePara;
using static Keepfall.Game.NFFight;

namespace Keepfall.Game;

/// <summary>The last step of a fight: leaves for the main scene, and chooses the screen that opens there.</summary>
public static class ResultPanel
{
    // Runs on the UI manager, so that it outlives the fight screen.
    public static void Load(Hashtable data) => ZUITool.instance?.StartRoutine(_NextTask(data, ZUserData.instance!.isReplay));

    /// <summary>The way out of ordinary fights. Guild war, boss raid, tournament and arena leave through their own screens.</summary>
    public static void OnClickBg()
    {
        if (NFFight.current is not { fightType: not (FIGHT_TYPE_UnionWar or FIGHT_TYPE_DoubleCooperation_PVE or FIGHT_TYPE_TROPHY) } fight) return;
        var player = ZUserData.instance!;
        switch (player)
        {
            case { isWatch: true, fightType: FIGHT_TYPE_ARENA_WAR }:
                fight.ReturnToArena();
                break;
            case { isReplay: true } or { isWatch: true }:
                GoHome();
                player.isReplay = player.isWatch = false;
                break;
            case { matchType: FIGHT_TYPE_1V1 or "npc" }:
                NoviceES.Dispatch(NoviceES.E_Fight_Completely_End);
                // The two camps have chosen their own screen before the duel.
                GoHome(MainUIManager.openWidget is null ? Jump(SystemType.对战) : null);
                break;
            case var _ when fight.fightType != FIGHT_TYPE_ARENA_WAR:
                GoHome();
                break;
        }
    }

    /// <summary>Leads back to the battle records at home.</summary>
    public static void OpenCombatLogWidget()
    {
        ZUITool.instance?.SkipWidget(SystemType.主界面);
        ZUITool.instance?.MyUserInfo(UserInfoType.Battle);
    }

    /// <summary>The player was removed from his guild while he fought for it.</summary>
    static void LeaveGuild()
    {
        Jump(SystemType.公国)();
        var prize = ClanWarWidget.prizeHs;
        ClanWarWidget.prizeHs = null;
        ZUITool.instance?.DialogOpen("你已被移出公国！");
        if (prize is not null) ZUITool.instance?.OpenShowAwardWidget(prize);
    }

    static IEnumerator _NextTask(Hashtable data, bool isReplay)
    {
        yield return null;
        var player = ZUserData.instance!;
        switch (player)
        {
            case var _ when isReplay:
                GoHome(OpenCombatLogWidget);
                break;
            case { matchType: FIGHT_TYPE_GPVSFP or "invite" or FIGHT_TYPE_FPVSFP }:
                GoHome(player.fightType == FIGHT_TYPE_GPVSFP ? Jump(SystemType.公国) : null);
                break;
            case { isWatch: true }:
                GoHome();
                break;
            case { fightType: FIGHT_TYPE_SINGLE }:
                NFFight.current.Live()?.LeaveTraining(otherwise: Jump(SystemType.玩法));
                break;
            case { fightType: FIGHT_TYPE_UnionWar }:
                // Whatever the answer: a failed request must not keep the player in the finished fight.
                yield return player.FlushUnionWarInfo();
                GoHome(player.GetIsJoinUnion() ? Jump(SystemType.公国, "1") : LeaveGuild);
                break;
            default:
                yield return player.FlushUserInfo();
                ZSoundTool.PlaySound(data.GetVal("isWin", 0) == 1 ? "Guide1_EF5_Win" : "Match_lose");
                OnClickBg();
                break;
        }
    }
}
