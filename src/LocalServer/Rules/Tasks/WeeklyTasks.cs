namespace Keepfall.LocalServer;

/// <summary>The chains of tasks that begin each Monday. The client shows the first of each whose prize wasn't taken.</summary>
public sealed class WeeklyTasks : TaskList
{
    protected override TaskTable Table => TaskTable.Of("huodong_task");

    protected override string Title => Festival.NameOf(SystemType.活跃活动, Player.Now);

    protected override void Tell(TaskRow task) => Player.Get<Tasks>().TellToReload(Tasks.WeeklyCache);
}
