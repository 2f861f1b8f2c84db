namespace Keepfall.LocalServer;

/// <summary>One of the seven pages of tasks for a new account. It counts from the day that opened it.</summary>
public sealed class SevenDayPage : TaskList
{
    /// <summary>Both count from 1.</summary>
    public int Round { get; init; }
    public int Day { get; init; }

    protected override TaskTable Table => TaskTable.Of("huodong_qitian_task");

    public object StateOf(TaskRow task) => new { id = task.Id, day_num = Day, status = Status(task), progress = Progress(task) };

    protected override bool Has(TaskRow task) => task.Row.Int("day_num") == Day && task.Row.Int("round") == Round && base.Has(task);

    protected override void Tell(TaskRow task) => Player.Push("TaskSevenDayUpdate", new List<object> { StateOf(task) });
}
