namespace Keepfall.LocalServer;

/// <summary>What a day of the one-yuan activity opens. It counts from that day on.</summary>
public sealed class OneYuanDay : TaskList
{
    /// <summary>Counts from 1.</summary>
    public int Number { get; init; }

    protected override TaskTable Table => TaskTable.Of("huodong_yiyuan");

    protected override bool Has(TaskRow task) => task.Row.Int("open_time") == Number && base.Has(task);

    protected override void Tell(TaskRow task) => Player.Get<Tasks>().TellToReload(Tasks.OneYuanCache);
}
