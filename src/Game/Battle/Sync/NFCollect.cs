/*
 * Gathers the statistics of the player's hero and uploads them during a fight. OnWake subscribes
 * FightStart, which picks the heroes, counts skill use from then on and starts ReportTask; that
 * calls SendMsg at intervals or when needUpdate is set. SendEndMsg sends a last report and ends
 * the loop.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Reports the fight's statistics to the fight server, which decides by them when the time is up.</summary>
public sealed class NFCollect : QelSingleton<NFCollect>
{
    /// <summary>Seconds between two reports.</summary>
    const float Interval = 10;

    // Both count from the last answered report.
    int bigSkillNum, spendCost;
    bool sendOver;
    NFRole? role, otherRole;

    /// <summary>Set to send a report in the next frame.</summary>
    [RunTime] public bool needUpdate;

    public static NFCollect? Instance => current;

    public void SendEndMsg()
    {
        sendOver = true;
        SendMsg();
    }

    protected override void OnWake()
    {
        base.OnWake();
        NFFight.OnFightStart += FightStart;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        NFFight.OnFightStart -= FightStart;
    }

    void FightStart()
    {
        // In a fight that is standalone, replayed or only watched, role stays null, which also
        // makes SendMsg return at once.
        if (NFFight.current is not { IsStandalone: false } || ZUserData.instance is { isReplay: true } or { isWatch: true }) return;
        if (NFController.current?.role is not { } own) return;
        role = own;
        otherRole = own.team?.otherRoles.First?.Value as NFRole;
        own.OnUseSkill += UseSkill;
        StartRoutine(ReportTask());
    }

    IEnumerator ReportTask()
    {
        // Starting at the full interval makes the first report due immediately instead of after
        // ten seconds.
        for (var elapsed = Interval; !sendOver; elapsed += Time.Delta)
        {
            // While catching up, the heroes' values are those of the past.
            if ((needUpdate || elapsed >= Interval) && ZUserData.instance is not { isQuickly: true })
            {
                // Cleared only when a report is made, so a request that comes while catching up is
                // kept until that is over.
                needUpdate = false;
                elapsed = 0;
                SendMsg();
            }
            yield return null;
        }
    }

    void UseSkill(NFUseSkillEvent e)
    {
        if (e.skillId == role!.bigSkillId) bigSkillNum++;
        // A skill that isn't in the hero's skillInfo adds nothing; one that costs 3 and is used
        // twice adds 6.
        spendCost += role.skillInfo.Where(skill => skill.skillid == e.skillId).Sum(skill => GamePara.GetSkillConfig(skill.skillid).GetVal("cost", 0));
    }

    void SendMsg()
    {
        if (role is null || NFFight.current is not { } fight || VServer.current?.fightServer is not { closed: false } server) return;
        var isLeft = role.team == fight.teamL;
        // Without an opposing hero the report gives full stars and 0 health for that side. The
        // stars are ordered left, right whoever sends: a right-hand player with 2 against 3 sends
        // "3,2".
        var otherStars = otherRole?.hpStar ?? NFRole.Stars;
        var report = new Hashtable
        {
            ["RoleId"] = role.templateId,
            ["RoomId"] = fight.roomId,
            ["BigSkillNum"] = bigSkillNum,
            ["SpendCost"] = spendCost,
            ["DestroyCastle"] = (isLeft ? fight.teamR : fight.teamL).castleDestroyCount,
            ["hp"] = new List<float> { role.hp, role.maxHp, otherRole?.hp ?? 0, otherRole?.maxHp ?? 0 },
            ["addcoin"] = role.skillGetCoinDic.Values.Sum(),
            ["hpstar"] = isLeft ? $"{role.hpStar},{otherStars}" : $"{otherStars},{role.hpStar}",
            ["SkillUse"] = NFController.skillUseCountDic.Select(static use => $"{use.Key}:{use.Value}").Join(','),
        };
        if (fight.fightType == GamePara.FIGHT_TYPE_DoubleCooperation_PVE) report["dboss"] = NFActionMount_00048Control.GetData(fight);
        // The counters are cleared by the answer, not on sending, so the figures of an unanswered
        // report are carried into the next.
        server.Call("UpLoad", (_, _) => bigSkillNum = spendCost = 0, fight.roomId, report);
    }
}
