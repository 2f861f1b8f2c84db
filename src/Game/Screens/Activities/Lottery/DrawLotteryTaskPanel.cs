/*
 * Lists the lottery tasks and claims their prizes. Open fills the rows from the player's data;
 * _GetCompletePrize claims, refreshes the lottery data, marks the task and then calls Open again.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The day's tasks that bring tickets for the lottery.</summary>
public sealed class DrawLotteryTaskPanel : Component
{
    const int TitleText = 800;

    public DrawLotteryTaskItem taskItem = null!;
    public SceneObject taskParent = null!;
    public Label title = null!;

    public void Open()
    {
        var tasks = TaskPanelBase.Sorted(Player.GetDrawLotteryTaskServerDatas()!.OrderBy(static task => task.GetVal("taskid", 0)));
        foreach (var (row, task) in taskParent.Fill(taskItem, tasks))
        {
            row.Load(task);
            row.clickEvent = _GetCompletePrize;
        }
    }

    protected override void OnWake() => title.Text = Language.Get(TitleText);

    void _GetCompletePrize(int taskId) => Player.GetLotteryTaskAward(taskId, prizes => Player.FlushLotteryServerData(() =>
    {
        // Status 2 is taken. It is set before Open, which reads the rows from this same data.
        Player.GetDrawLotteryTaskServerDatas()!.GetData(taskId, "taskid")?["status"] = 2;
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.抽奖活动任务红点);
        // The red dot and the prize tip don't need the panel, so only the redraw depends on it.
        if (!Destroyed) Open();
        Ui.ShowPrizeTip(Ui.GetAllPrize(prizes));
    }));
}
