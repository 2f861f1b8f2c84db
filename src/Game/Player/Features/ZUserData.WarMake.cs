using System.Collections;

namespace Keepfall.Game;

/// <summary>The battle pass.</summary>
public sealed partial class ZUserData
{
    const int Daily = 1;

    // -1 until the server has told.
    public int warMakeLevel = -1;
    public int warMakeProgress = -1;

    /// <summary>Medals that came after the last level, to be paid out in coins.</summary>
    public int warMakeCoinAward;

    /// <summary>The levels whose prizes were taken, those for everybody and those that were bought.</summary>
    public int[] warMakeFreeAwards { get; private set; } = [];
    public int[] warMakeAdvancedAwards { get; private set; } = [];

    public List<Hashtable> missionDailyTaskData { get; } = [];
    public List<Hashtable> missionWeeklyTaskData { get; } = [];

    public QelRequest FlushWarMakeData(Action? then = null) => Load("GetWarMakeData", data =>
    {
        if (data is not Hashtable pass) return;
        (warMakeLevel, warMakeProgress, warMakeCoinAward) = (pass.GetVal("lv", 0), pass.GetVal("progress", 0), pass.GetVal("add_coin_score", 0));
    }, then);

    public void FlushWarMakesStatus(Action? then = null) => Load("GetWarMakeAwardsStatus", data =>
    {
        var taken = data as Hashtable;
        warMakeFreeAwards = ZMethodTool.Split(taken.GetVal("prize1", ""), '|', 0);
        warMakeAdvancedAwards = ZMethodTool.Split(taken.GetVal("prize2", ""), '|', 0);
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.战令红点);
    }, then, mask: true);

    /// <summary>Puts a mission in the place of another, or its new state in the place of the old one.</summary>
    public void ReplaceMissionTask(int oldId, Hashtable mission)
    {
        var isDaily = mission.GetVal("task_type", 0) == Daily;
        var config = (isDaily ? GamePara.dailyTaskMissionConf : GamePara.weeklyTaskMissionConf)[mission.GetVal("taskid", 0)];
        var missions = isDaily ? missionDailyTaskData : missionWeeklyTaskData;
        missions.RemoveData(oldId, "id");
        missions.Add(JExtensioon.MergeHashtable(mission, config));
        JRedPointTools.CheckModuleRedPoint(isDaily ? RedPointModuleType.战令每日任务红点 : RedPointModuleType.战令每周任务红点);
    }
}
