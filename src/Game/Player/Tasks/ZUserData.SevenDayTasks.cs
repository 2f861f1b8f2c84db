/*
 * Keeps the new-player tasks twice, by id and by day, with the same Hashtable objects in both, so
 * a status changed through the id also shows in the day lists. SetSevenDayTaskDatas builds both
 * from a load, while ReplaceSevenDayTaskStatus and a claimed prize change tasks in place and then
 * refresh the page and the red dot. The red dot also depends on the unlocked day, which is set
 * separately.
 */
using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The tasks for new players, in rounds of seven days. Each day unlocks a page.</summary>
public sealed partial class ZUserData
{
    bool _isInitSevenDayTaskData;
    Dictionary<int, Hashtable> _sevenDayTaskAllDic = [];
    Dictionary<SevenDayTask.SevenDayTaskSelectButType, List<Hashtable>> _sevenDayTaskTypeDic = [];

    /// <summary>The last unlocked day, or 8 after the end of the round.</summary>
    public int currentUnlockSevenDayTaskDay;

    public int currentUnlockSevenDayTaskRound;
    public bool sevenDayTaskIsOpen;

    public void SetSevenDayTaskDayProgress(int roundId, int day)
    {
        currentUnlockSevenDayTaskRound = roundId;
        currentUnlockSevenDayTaskDay = day;
    }

    /// <summary>By "id".</summary>
    public Dictionary<int, Hashtable>? GetSevenDayTaskData(bool canNull = false) => Gated(_sevenDayTaskAllDic, _isInitSevenDayTaskData, canNull);

    public Dictionary<SevenDayTask.SevenDayTaskSelectButType, List<Hashtable>> GetSevenDayTaskDataTypeDic() => _sevenDayTaskTypeDic;

    public QelRequest FlushSevenDayTaskData(Action? callback = null, bool mask = true) =>
        Load("GetSevenDayInfo", data => SetSevenDayTaskDatas(Rows(data)), callback, mask);

    /// <summary>For the load after the login. Without the activity there are no tasks, and nothing is sent.</summary>
    public QelRequest FlushSevenDayTaskTaskData2()
    {
        if (sevenDayTaskIsOpen) return FlushSevenDayTaskData(mask: false);
        SetSevenDayTaskDatas([]);
        return Completed(nameof(FlushSevenDayTaskTaskData2));
    }

    public void SetSevenDayTaskDatas(List<Hashtable> datas)
    {
        _sevenDayTaskAllDic = [];
        foreach (var task in datas)
        {
            var id = task.GetVal("id", 0);
            // Tasks whose row is missing or inactive are dropped, so they appear on no page and
            // later status changes for them are ignored.
            if (GamePara.GetSevenDayTaskConf(id) is not { } row || !row.GetVal("is_use", false)) continue;
            // The reply's own object is completed with the texts and prize of the row, whose
            // "count" becomes the task's "maxprogress".
            CopyColumns(task, row, ("describe", "describe"), ("maxprogress", "count"), ("prize", "prize"), ("tiaozhuan", "tiaozhuan"));
            _sevenDayTaskAllDic[id] = task;
        }
        // Each day of the enum gets a list, even if it is empty. The lists must be rebuilt with
        // the dictionary, or they would hold tasks of the previous load.
        _sevenDayTaskTypeDic = Enum.GetValues<SevenDayTask.SevenDayTaskSelectButType>()
            .ToDictionary(static day => day, day => _sevenDayTaskAllDic.Values.Where(task => task.GetVal("day_num", 0) == (int)day).ToList());
        // Also set for an empty list, so a player without the activity counts as loaded.
        _isInitSevenDayTaskData = true;
        CheckDot(七日任务红点);
    }

    public void ReplaceSevenDayTaskStatus(List<Hashtable> datas)
    {
        foreach (var change in datas)
        {
            if (!_sevenDayTaskAllDic.TryGetValue(change.GetVal("id", 0), out var task)) continue;
            CopyColumns(task, change, ("status", "status"), ("progress", "progress"));
        }
        ShowSevenDayTasks();
    }

    public QelRequest GetSevenDayTaskReward(int taskId, UiRect? prizeFlyTrans, Action? action = null) =>
        Claim("GetSevenDayPrize", [taskId], prizeFlyTrans, () =>
        {
            // Marks the task before the refresh and the caller's action, so both see it as
            // claimed.
            _sevenDayTaskAllDic.GetValueOrDefault(taskId)?["status"] = Taken;
            ShowSevenDayTasks();
            action?.Invoke();
        });

    /// <summary>
    /// With day 3 unlocked, a claimable task of day 4 gives no dot; at 8, days 1 to 7 all pass.
    /// </summary>
    public bool GetSevenDayTaskButRedPoint(SevenDayTask.SevenDayTaskSelectButType day) =>
        (int)day <= currentUnlockSevenDayTaskDay && _sevenDayTaskTypeDic.GetValueOrDefault(day)?.Exists(IsClaimable) == true;

    public bool GetSevenDayTaskRedPoint() => _sevenDayTaskTypeDic.Keys.Any(GetSevenDayTaskButRedPoint);

    static void ShowSevenDayTasks()
    {
        SevenDayTask.FlushDayTypeTask();
        CheckDot(七日任务红点);
    }
}
