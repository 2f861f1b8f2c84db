/*
 * Shows the player's current main task and lets a click act on it. Load copies the task's status
 * and jump target into fields and fills the widgets, and the click handler decides by those fields
 * alone. Claiming hands Load over as the callback, so the next task is drawn in the same place.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The main task below the daily ones. A click claims it or leads to where it is done.</summary>
public sealed class NewTaskItem : Component
{
    const int AllDoneText = 1159;

    static readonly string[] statuses = ["未完成", "可领取", "已领取"];

    public VStatusController statusController = null!;
    public AwardTemp awardTemp = null!;
    public Button taskBut = null!;
    public Label titleText = null!, describeText = null!, progressText = null!;

    int _status;
    string _aimposition = "";

    public void Load()
    {
        // Load is also the callback of a claim, which may come after this object is destroyed.
        if (Destroyed) return;
        var task = Player.GetMainTaskData();
        Object.Active = task is not null && Player.SystemIsUnlock(SystemType.主线任务);
        if (task is null) return;
        _status = task.GetVal("status", 0);
        _aimposition = task.GetVal("aimposition", "");
        // The status is an index into the three names, so it must be 0 to 2.
        statusController.Apply(statuses[_status]);
        // The last task stays for good; its prize is taken.
        var allDone = _status == NewPveTask.AllDone;
        awardTemp.Object.Active = progressText.Object.Active = !allDone;
        if (!allDone) awardTemp.Load(TaskCommonItem2.ShownPrize(Prize.StrToPrizeList(task.GetVal<string>("prize"))[0]), showCount: true);
        var (progress, goal) = ProgressOf(task);
        progressText.Text = $"{progress}/{goal}";
        titleText.Text = allDone ? "主线" : $"主线 {task.GetVal("id", 0)}";
        describeText.Text = allDone ? Language.Get(AllDoneText) : task.GetVal("describe", "");
    }

    /// <summary>A goal of less than 1 counts as 1.</summary>
    internal static (int Progress, int Goal) ProgressOf(Hashtable mainTask)
    {
        var goal = Math.Max(1, mainTask.GetVal("parameter", 0));
        // With parameter 0 and progress 5 the goal becomes 1 and the progress is cut to it, giving
        // 1/1.
        return (Math.Clamp(mainTask.GetVal("progress", 0), 0, goal), goal);
    }

    protected override void OnWake() => taskBut.AddListener(_OnClickBtn, UISoundType.打开面板);

    void _OnClickBtn()
    {
        if (_status == NewPveTask.AllDone) Ui.ShowMessage(Language.Get(AllDoneText));
        else if (_status == NewPveTask.Done) Player.GetMainTaskReward(null, Load);
        else if (_aimposition.Length > 0) Ui.SkipWidget(_aimposition);
    }
}
