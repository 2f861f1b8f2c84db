using System.Collections;

namespace Keepfall.Game;

/// <summary>The player's tasks. Their "status" is 0 under way, 1 done and to be claimed, 2 taken.</summary>
public sealed partial class ZUserData
{
    /// <summary>The main task: its configuration with the player's "status" and "progress".</summary>
    public Hashtable? mainTaskData { get; private set; }

    /// <summary>By task id.</summary>
    public Dictionary<int, Hashtable> achievementDatas { get; } = [];
    public Dictionary<int, Hashtable> dailyTaskDatas { get; } = [];

    public void SetMainTaskData(Hashtable task)
    {
        var config = GamePara.mainTaskConfig[task.GetVal("id", 0)];
        mainTaskData = JExtensioon.MergeHashtable(task, config);
        mainTaskData["maxprogress"] = config["parameter"];
    }

    public void ChangeAchievement(Hashtable change)
    {
        if (achievementDatas.TryGetValue(change.GetVal("taskid", 0), out var task)) (task["progress"], task["status"]) = (change["progress"], change["status"]);
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.成就红点);
    }

    /// <summary>The player came further in a daily task.</summary>
    public void FlushSingleTask(Hashtable change)
    {
        if (dailyTaskDatas.TryGetValue(change.GetVal("taskid", 0), out var task)) (task["progress"], task["status"]) = (change["progress"], change["is_complete"]);
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.日常任务任务奖励);
    }
}
