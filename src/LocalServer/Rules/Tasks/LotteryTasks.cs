namespace Keepfall.LocalServer;

/// <summary>The tasks that bring tickets for the lottery, anew each day of it.</summary>
public sealed class LotteryTasks : TaskList
{
    protected override TaskTable Table => TaskTable.Of("huodong_choujiang_task");

    protected override bool Has(TaskRow task) => Festival.Runs(SystemType.抽奖活动, Player.Now) && base.Has(task);

    protected override void Tell(TaskRow task) => Player.Get<Tasks>().TellToReload(Tasks.LotteryCache);
}
