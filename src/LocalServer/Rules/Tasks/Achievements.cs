namespace Keepfall.LocalServer;

/// <summary>Goals for a lifetime, in chains: each shows its first goal that isn't taken yet, or else its last.</summary>
public sealed class Achievements : TaskList
{
    static readonly Lazy<Dictionary<int, TaskRow>> byId = new(() => TaskTable.Of("newachievement_conf").Tasks.ToDictionary(static task => task.Id));

    static readonly Lazy<TaskRow[]> firsts = new(() =>
    {
        var followers = byId.Value.Values.Select(NextOf).ToHashSet();
        return [.. byId.Value.Values.Where(task => !followers.Contains(task.Id))];
    });

    public override IEnumerable<TaskRow> Rows => firsts.Value.Select(Shown);

    protected override TaskTable Table => TaskTable.Of("newachievement_conf");

    protected override bool GoesOn => true;

    public object StateOf(TaskRow task) => new { taskid = task.Id, status = Status(task), progress = Progress(task) };

    protected override bool Has(TaskRow task) => Rows.Contains(task);

    // The client reads only the first of a list.
    protected override void Tell(TaskRow task) => Player.Push("NeedFlushAchieve", new List<object> { StateOf(task) });

    static int NextOf(TaskRow task) => task.Row.Int("nextid");

    TaskRow Shown(TaskRow task)
    {
        while (Taken.Contains(task.Id) && byId.Value.TryGetValue(NextOf(task), out var next)) task = next;
        return task;
    }
}
