using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The main task and the achievements.</summary>
public sealed partial class ZUserData
{
    Hashtable? _mainTaskData;
    Dictionary<int, Hashtable>? _achievementDatas;

    /// <summary>A copy of the task's row with "id", "status", "progress" and "maxprogress". Null if there is no main task.</summary>
    public Hashtable? GetMainTaskData() => _mainTaskData;

    public QelRequest FlushMainTaskData(Action? action = null, bool mask = true) => Load("GetTask", data => SetMainTaskData(Record(data)), action, mask);

    /// <summary>Keeps the main task and shows it on the strip, wherever its prize was claimed.</summary>
    /// <param name="data">Empty if there is no main task.</param>
    public void SetMainTaskData(Hashtable data)
    {
        var id = data.GetVal("id", 0);
        _mainTaskData = id == 0 || GamePara.GetMainData(id) is not { } row ? null : new(row)
        {
            ["id"] = id,
            ["status"] = data.GetVal("status", 0),
            ["progress"] = data.GetVal("progress", 0),
            ["maxprogress"] = row["parameter"],
        };
        (NewPveWidget.instance is { Object.ActiveInScene: true } exploration ? exploration.task : MainWidget.instance?.task)?.Load();
    }

    /// <summary>Claims the prize and loads the next task. The prize is shown even if that fails, because the server has already given it.</summary>
    public QelRequest GetMainTaskReward(UiRect? flyPrizeTrans, Action? action = null, Action? errorAction = null)
    {
        return WhenFailed(Ask("GetTaskPrize", [], RecordOrNone, prizes => WhenDone(FlushMainTaskData(), _ => Present(prizes))), errorAction);

        void Present(Hashtable? prizes)
        {
            if (NewPveWidget.instance.IsLive()) ZUITool.instance?.Open<MainTaskCompleteTip>()?.Load(keepTime: 1);
            ShowAward(prizes, flyPrizeTrans, whenShown: ResumeGuide);
            FunctionToUnlock.OpenUnlockAnim(ZUITool.instance?.currentOpenWidgetType == SystemType.主界面);
            action?.Invoke();
        }
    }

    /// <summary>Reports an action that only the client knows about, if the main task is of this type and unfinished.</summary>
    public void SendTaskToServer_Main(int taskType)
    {
        if (MainTaskWaitsFor(taskType)) ReportTask(_mainTaskData.GetVal("id", 0), isMain: true);
    }

    /// <summary>Whether an unfinished task of today or the main task waits for this action.</summary>
    public bool HasTaskToReport(int taskType) => MainTaskWaitsFor(taskType) || DailyTasksToReport(taskType).Count > 0;

    bool MainTaskWaitsFor(int taskType) => _mainTaskData is { } task && task.GetVal("type", 0) == taskType && task.GetVal("status", 0) == UnderWay;

    /// <summary>Loads the lists that get more tasks when a system opens.</summary>
    public void FlushTasksOfSystems()
    {
        FlushDailyTaskData(static () => TaskDialog.FlushTaskData(TaskDialog.TaskType.日常任务), mask: false);
        if (sevenDayTaskIsOpen) FlushSevenDayTaskData(SevenDayTask.FlushDayTypeTask, mask: false);
    }

    /// <summary>By "taskid".</summary>
    public Dictionary<int, Hashtable>? GetAchievementDatas(bool canNull = false) => _achievementDatas;

    public QelRequest FlushAchievementData(Action? action = null, bool mask = true) =>
        Load("GetAchieveInfo", data => _SetAchievementDatas(Rows(data)), action, mask);

    public void _SetAchievementDatas(List<Hashtable> datas)
    {
        _achievementDatas = [];
        foreach (var task in datas) AddAchievement(task);
        CheckDot(成就红点);
    }

    public void ChangeAchievement(Hashtable data)
    {
        if (_achievementDatas?.GetValueOrDefault(data.GetVal("taskid", 0)) is { } task) CopyColumns(task, data, ("progress", "progress"), ("status", "status"));
        CheckDot(成就红点);
    }

    public QelRequest GetAchievementReward(int achievementId, UiRect? rewardTransfrom, Action? action = null) =>
        Claim("GetAchievePrize", [achievementId], rewardTransfrom, (() => _SetAchievementDataGetReward(achievementId)) + action);

    public bool GetAchievementRedPoint() => GetAchievementRedPointCount() > 0;

    public int GetAchievementRedPointCount() => CountClaimable(_achievementDatas);

    static int CountClaimable(Dictionary<int, Hashtable>? tasks) => tasks?.Values.Count(IsClaimable) ?? 0;

    static void ReportTask(int id, bool isMain) => Send("GetClientTask", [id, 1, Flag(isMain)]);

    /// <summary>Returns false if the achievement's row is missing or inactive.</summary>
    bool AddAchievement(Hashtable task)
    {
        var id = task.GetVal("taskid", 0);
        if (GamePara.newachievement_conf.GetValueOrDefault(id) is not { } row || !row.GetVal("is_use", false)) return false;
        CopyColumns(task, row, ("maxprogress", "maxprogress"), ("describe", "describe"), ("prize", "gift"),
            ("aimposition", "aimposition"), ("nextid", "nextid"));
        _achievementDatas![id] = task;
        return true;
    }

    /// <summary>Replaces a claimed achievement by the next one of its chain, which inherits the progress.</summary>
    void _SetAchievementDataGetReward(int achievementId)
    {
        if (_achievementDatas?.GetValueOrDefault(achievementId) is not { } claimed) return;
        claimed["status"] = Taken;
        var progress = claimed.GetVal("progress", 0);
        var next = new Hashtable { ["taskid"] = claimed.GetVal("nextid", 0), ["progress"] = progress };
        if (AddAchievement(next))
        {
            next["status"] = StatusFor(taken: false, progress >= next.GetVal("maxprogress", 0));
            _achievementDatas.Remove(achievementId);
        }
        CheckDot(成就红点);
    }
}
