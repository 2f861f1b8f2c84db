namespace Keepfall.LocalServer;

/// <summary>The battle pass's tasks of a day or a week: some of a table, which differ from player to player.</summary>
public sealed class PassTasks : TaskList
{
    /// <summary>The "task_type" of the lists.</summary>
    public const int Daily = 1, Weekly = 2;

    const int DailyTasks = 3, WeeklyTasks = 4;

    public int Type { get; init; }

    public List<int> Chosen { get; } = [];

    /// <summary>Those that were on the list since it began, so that a swap brings none of them back.</summary>
    public SortedSet<int> Seen { get; } = [];

    public override IEnumerable<TaskRow> Rows => Chosen.Select(id => Array.Find(Table.Tasks, task => task.Id == id)).OfType<TaskRow>();

    protected override TaskTable Table => TaskTable.Of(Type == Daily ? "warmake_day_task_conf" : "warmake_week_task_conf");

    protected override string? Title => Type == Weekly ? "城主令每周任务" : null;

    IEnumerable<TaskRow> Unseen => Table.Tasks.Where(task => !Seen.Contains(task.Id) && base.Has(task));

    public object StateOf(TaskRow task) => new { taskid = task.Id, task_type = Type, is_complete = Status(task), progress = Progress(task) };

    /// <summary>Replaces a task by another one for gems.</summary>
    public TaskRow Swap(int id)
    {
        Refuse.Unless(Type == Weekly && Status(Find(id)) == TaskStatus.UnderWay, "这个任务不能更换");
        var place = Chosen.IndexOf(id);
        TaskRow[] others = [.. Unseen];
        Refuse.If(others.Length == 0, "这周没有别的任务了");
        Player.Inventory.Pay(ItemId.Gem, Tables.Parameters.Int("task_shuaxin_cost"));
        var next = others[Player.Chance.Next(others.Length)];
        Seen.Add(next.Id);
        Chosen[place] = next.Id;
        return next;
    }

    /// <param name="period">The number of the day or week.</param>
    internal void Begin(int period)
    {
        Restart();
        Seen.Clear();
        Chosen.Clear();
        Chosen.AddRange(new SplitMix64(Player.Id, Type, period).Shuffled(Unseen).Take(Type == Daily ? DailyTasks : WeeklyTasks).Select(static task => task.Id));
        Seen.UnionWith(Chosen);
    }

    protected override bool Has(TaskRow task) => Chosen.Contains(task.Id);

    protected override void Tell(TaskRow task) => Player.Push("WarmakeTaskSendMsg", StateOf(task));
}
