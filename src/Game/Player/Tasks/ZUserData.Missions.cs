/*
 * Keeps the battle pass missions in a daily and a weekly list, both null until they are first set.
 * A load hands the server's reply to SetMissionTaskData, which joins each mission with its table
 * row, replaces both lists, and then refreshes the mission screen and the two red dots. A single
 * mission that changes later goes through ReplaceMissionTask. Claiming a prize relies on the
 * caller's callback to mark the mission before the red dot is checked.
 */
using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The missions of the battle pass. They are copies of table rows with "is_complete", "current_progress" and "task_type".</summary>
public sealed partial class ZUserData
{
    /// <summary>The "task_type" of a daily mission. All others are weekly.</summary>
    const int Daily = 1;

    List<Hashtable>? missionDailyTaskData, missionWeeklyTaskData;

    /// <summary>When all missions were last loaded, in server time.</summary>
    public DateTime missionTaskLocalUpdateTime { get; private set; }

    public List<Hashtable>? GetMissionDailyTaskDatas(bool canNull = false) => missionDailyTaskData;

    public List<Hashtable>? GetMissionWeeklyTaskDatas(bool canNull = false) => missionWeeklyTaskData;

    public Hashtable? GetMissionDailyTaskData(int taskId) => missionDailyTaskData?.GetData(taskId, "id");

    public Hashtable? GetMissionWeeklyTaskData(int taskId) => missionWeeklyTaskData?.GetData(taskId, "id");

    public QelRequest FlushMissionTaskData(Action? callback = null, bool mask = true) =>
        Load("GetWarmakeTasksInfo", data => SetMissionTaskData(Record(data)), callback, mask);

    /// <summary>Reloads the missions on a new server day.</summary>
    public void CheckUpDateMissionTask()
    {
        if (!JExtensioon.CurrentTimeContrastTimeIsOneDay(missionTaskLocalUpdateTime)) FlushMissionTaskData();
    }

    public void SetMissionTaskData(Hashtable reply)
    {
        // Both lists are joined before either field changes, so an exception here leaves the old
        // lists and the old load time in place.
        var (daily, weekly) = (Joined("day_task_datas"), Joined("week_task_datas"));
        missionDailyTaskData = daily;
        missionWeeklyTaskData = weekly;
        missionTaskLocalUpdateTime = GamePara.GetServerTime();
        MissionWidget.instance?.missionTaskUI.FlushAllTask();
        CheckDot(战令每日任务红点);
        CheckDot(战令每周任务红点);

        List<Hashtable> Joined(string list) => Rows(reply[list]).ConvertAll(JoinMissionTaskHash);
    }

    /// <summary>Exchanges a weekly mission for another one.</summary>
    public QelRequest ReplaceMissionWeeklyTask(int taskId, Action? callback = null) =>
        Send("FlushWarmakeWeekTask", [taskId], callback, data => ReplaceMissionTask(taskId, Record(data)), mask: true);

    /// <summary>Replaces a mission by another one, or by its new state.</summary>
    public void ReplaceMissionTask(int oldId, Hashtable mission)
    {
        var type = mission.GetVal("task_type", 0);
        // The new mission's type picks the list, and the old mission is searched for only there.
        // Without a loaded list nothing happens, not even the red dot check.
        if ((type == Daily ? missionDailyTaskData : missionWeeklyTaskData) is not { } missions) return;
        var joined = JoinMissionTaskHash(mission);
        // Compares the "id" copied from the table row, not one from the reply. With missions 11,
        // 12 and 13, an oldId of 12 overwrites index 1 and keeps the order; an oldId of 20 gives
        // -1, so the mission is added at the end.
        var place = missions.FindIndex(mission => mission.GetVal("id", 0) == oldId);
        if (place < 0) missions.Add(joined);
        else missions[place] = joined;
        MissionWidget.instance?.missionTaskUI.FlushAllTask();
        CheckWarMedalRedPoint(type);
    }

    /// <param name="from">Where the medals fly from.</param>
    /// <param name="callback">Must set the mission's "is_complete".</param>
    public QelRequest GetMissionTaskReward(int taskId, int taskType, UiRect? from = null, Action? callback = null) =>
        Claim("GetWarmakeTasksPrize", [taskId, taskType], from, callback + (() => CheckWarMedalRedPoint(taskType)));

    public static void CheckWarMedalRedPoint(int taskType) => CheckDot(taskType == Daily ? 战令每日任务红点 : 战令每周任务红点);

    public bool MissionDailyTaskIsGet() => missionDailyTaskData?.Exists(IsMissionDone) == true;

    public bool MissionWeelyTaskIsGet() => missionWeeklyTaskData?.Exists(IsMissionDone) == true;

    public static bool GetWarMedalTaskRedPoint() => JRedPointTools.GetRedPointModule(战令每日任务红点) || JRedPointTools.GetRedPointModule(战令每周任务红点);

    /// <summary>
    /// Only a finished mission whose prize is still waiting counts; one already claimed has a
    /// different value.
    /// </summary>
    static bool IsMissionDone(Hashtable mission) => mission.GetVal("is_complete", 0) == Claimable;

    static Hashtable JoinMissionTaskHash(Hashtable mission)
    {
        var type = mission.GetVal("task_type", 0);
        // Copying the row keeps the player's state out of the shared table.
        return new((type == Daily ? GamePara.dailyTaskMissionConf : GamePara.weeklyTaskMissionConf)[mission.GetVal("taskid", 0)])
        {
            ["is_complete"] = mission.GetVal("is_complete", 0),
            ["current_progress"] = mission.GetVal("progress", 0),
            ["task_type"] = type,
        };
    }
}
