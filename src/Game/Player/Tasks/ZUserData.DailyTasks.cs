/*
 * Joins the server's state of today's tasks and point rewards with their configuration rows, and
 * keeps the result for screens and red dots. _SetDailyTaskData rebuilds everything at once;
 * afterwards single messages and claims change only the "status" and progress of the stored rows.
 * Claimable tasks and rewards are counted from that status, so each change is followed by a check
 * of the dot it affects.
 */
using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>Today's tasks, and the rewards for the activity points that they give.</summary>
public sealed partial class ZUserData
{
    /// <summary>The "type" of the rewards for daily points.</summary>
    const int DayRewards = 0;

    Dictionary<int, Hashtable>? _dailyTaskDatas;
    /// <summary>
    /// Server time of the last load. DailyTasksToReport compares its day with the current one
    /// before it reports anything.
    /// </summary>
    DateTime dailyTasksLoaded;

    /// <summary>By "active_id", copies of the rows with a "status".</summary>
    public Dictionary<int, Hashtable>? dailyActiveRewardDatas { get; private set; }

    /// <summary>Today's activity points.</summary>
    public int dailyActivation { get; private set; }

    /// <summary>By "taskid".</summary>
    public Dictionary<int, Hashtable>? GetDailyTaskData(bool canNull = false) => _dailyTaskDatas;

    public QelRequest FlushDailyTaskData(Action? action = null, bool mask = true) =>
        Load("GetAllMissions", data => _SetDailyTaskData(Record(data)), action, mask);

    /// <summary>
    /// Replaces the tasks, points and rewards together. Without a score record the points are 0 and
    /// each reward gets status 0.
    /// </summary>
    public void _SetDailyTaskData(Hashtable data)
    {
        var tasks = ById(data["task_data"], "taskid");
        var score = RecordOrNone(data["day_score_info"]);
        var states = ById(score?["prize"], "score_id");
        _dailyTaskDatas = [];
        dailyTasksLoaded = GamePara.GetServerTime();
        foreach (var (id, task) in tasks)
        {
            // A task that has no configuration row, or is switched off there, is left out, so it
            // is neither counted, claimed nor reported.
            if (GamePara.GetDailyData(id) is not { } row || !row.GetVal("is_use", false)) continue;
            // Pairs name the target column first; here the task is its own source, so its
            // "is_complete" is also readable as "status", which the claim checks use.
            CopyColumns(task, task, ("status", "is_complete"), ("type", "is_type"));
            // A row with "parameter" 5 and "active" 10 gives the task "maxprogress" 5 and
            // "iconCount" 10. GetDailyTaskAward later adds up "iconCount" as points.
            CopyColumns(task, row, ("maxprogress", "parameter"), ("aimposition", "aimposition"), ("iconCount", "active"), ("describe", "aim"),
                ("prize", "prize"), ("system_guishu", "system_guishu"));
            _dailyTaskDatas[id] = task;
        }
        dailyActivation = score.GetVal("score", 0);
        dailyActiveRewardDatas = [];
        foreach (var row in GamePara.GetActiveData(DayRewards))
        {
            var id = row.GetVal("active_id", 0);
            // The configuration row is copied, because writing the player's status into it would
            // change the shared table.
            dailyActiveRewardDatas[id] = new(row) { ["status"] = states.GetValueOrDefault(id).GetVal("status", 0) };
        }
        CheckDot(日常任务活跃奖励);
        CheckDot(日常任务任务奖励);
    }

    /// <summary>Updates the progress of a task.</summary>
    public void FlushSingleTask(Hashtable hs)
    {
        // Ignored before the first load and for tasks that were left out of it.
        if (_dailyTaskDatas?.GetValueOrDefault(hs.GetVal("taskid", 0)) is not { } task) return;
        CopyColumns(task, hs, ("status", "is_complete"), ("progress", "progress"));
        CheckDot(日常任务任务奖励);
    }

    /// <summary>Reports an action that only the client knows about, for each unfinished task of this type.</summary>
    public void SendTaskToServer_Daily(int taskType)
    {
        foreach (var id in DailyTasksToReport(taskType)) ReportTask(id, isMain: false);
    }

    /// <summary>None while yesterday's are still loaded, as in a fight over midnight: the server no longer knows them.</summary>
    List<int> DailyTasksToReport(int taskType) => !JExtensioon.CurrentTimeContrastTimeIsOneDay(dailyTasksLoaded) ? []
        : DailyTaskIds(task => task.GetVal("type", 0) == taskType && task.GetVal("status", 0) == UnderWay);

    public QelRequest GetDailyTaskAward(int taskId, UiRect? trans, Action? callback = null) => GetDailyTaskAward([taskId], trans, callback);

    /// <summary>Claims the rewards of all completed tasks.</summary>
    public void GetDailyTaskAward(UiRect? trans, Action? callback = null)
    {
        // If nothing is claimable, no request is sent and the callback doesn't run.
        if (DailyTaskIds(IsClaimable) is { Count: > 0 } ids) GetDailyTaskAward(ids, trans, callback);
        else Log.Error("日常任务一键领取 ，没有完成的");
    }

    /// <summary>
    /// Claims several tasks in one request. The rows are marked as taken before the callback, so a
    /// screen that redraws there sees the new state.
    /// </summary>
    public QelRequest GetDailyTaskAward(List<int> ids, UiRect? trans, Action? callback = null) => Ask("GetMissionAward", [ids], OneOrMore, prizes =>
    {
        var points = 0;
        foreach (var id in ids)
        {
            var task = _dailyTaskDatas?.GetValueOrDefault(id);
            task?["status"] = Taken;
            points += task.GetVal("iconCount", 0);
        }
        // The points join the prizes as one extra row: tasks worth 10 and 20 add a single row of
        // 30. A task that isn't loaded counts as 0, and a total of 0 adds no row.
        if (points > 0) prizes.Add(new() { ["dailyActiovation"] = points });
        ShowAwards(prizes, trans);
        callback?.Invoke();
        CheckDot(日常任务任务奖励);
    });

    /// <summary>Claims a reward for activity points, which is shown as an opening chest.</summary>
    public QelRequest GetActivationReward(int activeId, Action? action = null) => Ask("GetScorePrize", [activeId, DayRewards], RecordOrNone, prizes =>
    {
        ZUITool.instance?.OpenShowAwardWidgetGetScorePrize(prizes);
        // Marked before the action runs, so the action already finds this reward taken.
        dailyActiveRewardDatas?.GetValueOrDefault(activeId)?["status"] = Taken;
        action?.Invoke();
        CheckDot(日常任务活跃奖励);
    });

    public bool GetDailyTaskRedPoint() => GetDailyTaskRedPointCount() > 0;

    public int GetDailyTaskRedPointCount() => CountClaimable(_dailyTaskDatas);

    public bool GetDailyActiveRedPoint() => GetDailyActiveRedPointCount() > 0;

    public int GetDailyActiveRedPointCount() => CountClaimable(dailyActiveRewardDatas);

    /// <summary>
    /// Gives a new list, empty before the first load, so callers can change the tasks while they go
    /// through the ids.
    /// </summary>
    List<int> DailyTaskIds(Func<Hashtable, bool> test) => [.. from task in _dailyTaskDatas ?? [] where test(task.Value) select task.Key];

    void _FlushActivationReward()
    {
        // Compares each reward's "need_active" with today's points: at 30 points, a reward that
        // needs 20 is reached and one that needs 50 isn't.
        if (dailyActiveRewardDatas is not null) MarkReached(dailyActiveRewardDatas.Values, "need_active", dailyActivation);
        CheckDot(日常任务活跃奖励);
    }
}
