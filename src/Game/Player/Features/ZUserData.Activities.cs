/*
 * Loads lists about the activities and replaces each property as a whole when its reply arrives;
 * until then the lists are empty and shareAwardData is null. The seven-day tasks work differently:
 * their list object stays the same, and ReplaceSevenDayTaskStatus updates its rows in place.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>How far the player is in the activities.</summary>
public sealed partial class ZUserData
{
    public List<Hashtable> activeActivityDatas { get; private set; } = [];

    public Hashtable? shareAwardData { get; private set; }

    public List<Hashtable> oneYuanTopUpDatas { get; private set; } = [];

    public List<Hashtable> drawLotteryTaskDatas { get; private set; } = [];

    /// <summary>The tasks of the first seven days.</summary>
    public List<Hashtable> sevenDayTasks { get; } = [];

    public void FlushActiveActivity(Action? then = null) => Load("RefreshActiveActivity", data => activeActivityDatas = Rows(data), then, mask: true);

    /// <summary>
    /// A reply that isn't a Hashtable sets the property to null.
    /// </summary>
    public void FlushShareAwardData(Action? then = null) => Load("RefreshShareInvite", data => shareAwardData = data as Hashtable, then, mask: true);

    public void FlushOneYuanTopUp(Action? then = null) => Load("GetYiYuanRmbInfo", data => oneYuanTopUpDatas = Rows(data), then, mask: true);

    public void FlushLotteryTaskServerData(Action? then = null) => Load("GetKuiLeiShiTasksInfo", data => drawLotteryTaskDatas = Rows(data), then);

    public void ReplaceSevenDayTaskStatus(List<Hashtable> changes)
    {
        // Copies only "status" and "progress", so the rest of a task survives. A key that the
        // change lacks becomes null in the task, and a change with an unknown id is ignored.
        foreach (var change in changes)
            if (sevenDayTasks.GetData(change.GetVal("id", 0), "id") is { } task) (task["status"], task["progress"]) = (change["status"], change["progress"]);
        // Checked once, after the last change, so that the dot reflects them all.
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.七日任务红点);
    }
}
