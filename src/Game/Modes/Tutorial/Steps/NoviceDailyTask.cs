/*
 * Explains the daily task page in a fixed order: a task, the activity bar, then the last chest. It
 * only talks and points, and changes nothing on the page.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Explains the daily tasks while their page is open.</summary>
sealed class NoviceDailyTask : NoviceBase
{
    static DailyTaskPanel? Page =>
        TaskDialog.current?.GetTaskPanel<DailyTaskPanel>(TaskDialog.TaskType.日常任务) is { Object.ActiveInScene: true } page ? page : null;

    /// <summary>
    /// At least one child is required because MainTask points at the first task it finds.
    /// </summary>
    public override bool CanStart => Page is { dailyParent.ChildCount: > 0 };

    public override IEnumerator MainTask()
    {
        // The page may have closed since the guide was chosen, so the condition is tested again
        // before Page is used.
        if (!CanStart) yield break;
        var page = Page!;
        yield return Talk("欢迎来到日常任务系统。$0$3");
        var task = page.dailyParent.FindBelow<TaskCommonItem>()!;
        yield return Explain(task.iconCountText?.Object.Parent ?? task.Object, "完成任务可以获得活跃度。$0$3");
        yield return Explain(page.activationItemParnt.Object.Parent!, "累计增加活跃度可开启日常宝箱。$0$3");
        yield return Explain(page.activationItemParnt.Object.FindAllBelow<TaskActiveAwardItem>()[^1], "在第三个宝箱内，含有英雄碎片，累计可解锁或升级英雄！$0$3");
        yield return Talk("任务每日重置，请记得及时完成并领取奖励。$0$3");
    }
}
