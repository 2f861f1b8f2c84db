using System.Collections;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>What a hero's death starts: the death show, and the end of the fight or the report to the servers.</summary>
public sealed partial class NFRole
{
    public const int Stars = 3;

    /// <summary>Real seconds to wait for the fight server's result before asking the game server.</summary>
    const float ResultTimeout = 10;

    /// <summary>The result push has arrived since the last death report.</summary>
    static bool REC_ENDFIGHT;

    /// <summary>Stays false in training fights.</summary>
    [RunTime] public bool death;

    /// <summary>Which death animation to play; -1 any.</summary>
    [RunTime] public int tempDeathIndex = -1;

    bool dying;

    public override void MyDestroy(NFDestroyEvent? msg)
    {
        if (dying || !Active) return;
        dying = true;
        base.MyDestroy(msg);
        HpStarChange(Stars, trriggerEffect: FightType != FIGHT_TYPE_NOVICE_FIRST);
        if (NFFight.current is not { fightDataStruct: not null, fightType: not FIGHT_TYPE_TUTORIAL } fight) return;
        fight.PlayRoleDie(this);
        if (SkinSound("hero_die") is { Length: > 0 } cry) ZSoundTool.PlaySound(cry);
        if (fight.fightType == FIGHT_TYPE_NOVICE_FIRST) return;
        if (fight.allRoleUserID.TryGetValue(id, out var user)) fight.userIDToDeathTimeDic[user] = QelFixedUpdateManager.time;
        // Their own conditions end these.
        if (fight.IsBigMap || NFFight.IsPve) return;
        if (fight.IsStandalone) fight.StandaloneEnd(IsControlled ? 0 : 1);
        else if (ZUserData.instance is not ({ isWatch: true } or { isReplay: true })) fight.StartRoutine(EndFightTask(1));
    }

    static void OnRecEndFight(Hashtable ht) => REC_ENDFIGHT = true;

    static string Stamped(string line) => $"{line}{DateTime.Now:HH:mm:ss}";

    /// <summary>Reports the death to the fight server; when no result follows, fetches it from the game server.</summary>
    IEnumerator EndFightTask(int deathCount)
    {
        team!.castleDestroyCount = team.caslteDestoryMaxCount;
        NFCollect.Instance?.SendEndMsg();
        if (VServer.current is not { } hub) yield break;

        // Listen first: the result may overtake the reply.
        REC_ENDFIGHT = false;
        VNETProtocol.OnRecEndFight -= OnRecEndFight;
        VNETProtocol.OnRecEndFight += OnRecEndFight;
        Log.Info(Stamped("发送了userdie！！"));
        var report = hub.fightServer.Invok("UserDie", NFFight.current!.roomId, userId, deathCount);
        while (!report.complate && !REC_ENDFIGHT) yield return null;
        if (report.complate) Log.Info(Stamped($"UserDie返回 code:{report.code}, data:{report.data}"));

        var until = Time.UnscaledNow + ResultTimeout;
        while (!REC_ENDFIGHT && Time.UnscaledNow < until) yield return null;
        VNETProtocol.OnRecEndFight -= OnRecEndFight;
        if (REC_ENDFIGHT)
        {
            Log.Info(Stamped("检测到结束信息,中断超时处理 "));
            yield break;
        }
        Log.Info(Stamped("超时没有返回,重新拉取 ConfirmEndFight "));
        ZServer.instance?.Call("ConfirmEndFight", (code, data) =>
        {
            if (code != 0) Log.Error(Stamped($"ConfirmEndFight code:{code}, data:{data}"));
            else Log.Info(Stamped(data is Hashtable ? "重新拉取成功 " : "重新拉取成功(NULL) "));
            if (code == 0 && data is Hashtable result) (hub.manager.proto as VNETProtocol)?.EndFight(result);
        });
    }
}
