namespace Keepfall.LocalServer;

/// <summary>
/// The one task of the main line. Its prize brings the next one. All of them count from the account's first day, so nothing has to be done twice.
/// </summary>
public sealed class MainTask : TaskList
{
    public int Current { get; private set; }

    /// <summary>After the last task, that one remains, taken.</summary>
    public TaskRow Row => Find(Current);

    public object State => new { id = Row.Id, status = Status(Row), progress = Progress(Row) };

    protected override TaskTable Table => TaskTable.Of("task_main");

    public override Prizes Take(int id, int choice = 0)
    {
        var prizes = base.Take(id, choice);
        GoOn();
        return prizes;
    }

    /// <summary>
    /// Begins the next task, if the last one's prize was taken; the first that is left, if the game doesn't have the last one. A task in a system that
    /// nobody can open yet is skipped, and stays so for this player when it opens.
    /// </summary>
    internal void GoOn()
    {
        var exists = Rows.Any();
        if (exists && !Taken.Contains(Current)) return;
        var next = Array.Find(Table.Tasks, task => (exists ? task.Id > Current : !Taken.Contains(task.Id)) && SystemUnlocks.Exists(task.System));
        if (next is not null || !exists) Current = (next ?? Table.Tasks[^1]).Id;
    }

    internal void GoTo(int id)
    {
        var task = Array.Find(Table.Tasks, task => task.Id == id) ?? throw new RefusedException("没有这个任务");
        Restart();
        Current = task.Id;
        Tell(Row);
    }

    protected override bool Has(TaskRow task) => task.Id == Current;

    protected override void Tell(TaskRow task) => Player.Push("NeedFlushTask", State);
}
