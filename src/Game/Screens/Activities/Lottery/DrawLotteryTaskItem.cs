/*
 * Shows one lottery task with its progress, prize and state, and passes a click on with the task's
 * id. Load joins the server's entry with the configured task of the same id.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A task of the lottery, with its ticket.</summary>
public sealed class DrawLotteryTaskItem : Component
{
    /// <summary>
    /// Indexed by the server's status, so the order matters; the names must match the states of
    /// statusController.
    /// </summary>
    static readonly string[] statuses = ["未完成", "可领取", "已领取"];

    public VStatusController statusController = null!;
    public AwardTemp awardTemp = null!;
    public Label title = null!, progress = null!;
    public Button button = null!;

    /// <summary>Claims the task's prize.</summary>
    [RunTime] public Action<int>? clickEvent;

    int taskId;

    public void Load(Hashtable serverData)
    {
        taskId = serverData.GetVal("taskid", 0);
        var task = GamePara.drawLotteryTaskConfig.GetValueOrDefault(taskId);
        // Set both ways, because a reused row may have been hidden by an unknown task before.
        Object.Active = task is not null;
        if (task is null)
        {
            Log.Error("没有当前的任务 " + taskId);
            return;
        }
        var status = serverData.GetVal("status", 0);
        title.Text = task.GetVal("describe", "");
        progress.Text = $"{serverData.GetVal("progress", 0)}/{task.GetVal("count", 0)}";
        awardTemp.Load(Prize.StrToPrize(task.GetVal("prize", "")), showCount: true);
        awardTemp.AlreadyGet(status == 2);
        statusController.Apply(statuses.ElementAtOrDefault(status) ?? "其他");
    }

    /// <summary>
    /// Reads taskId at the click, so a row loaded with another task claims the right one.
    /// </summary>
    protected override void OnWake() => button.Clicked += () => clickEvent?.Invoke(taskId);
}
