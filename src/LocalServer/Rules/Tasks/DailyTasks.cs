/*
 * Keeps one day's progress on the "task_daily" tasks and the chests that their points open. Begin
 * sets the day and empties the chests taken. Taking task prizes then raises Points, which
 * ChestStatus compares with a chest's need before TakeChest grants anything.
 */
namespace Keepfall.LocalServer;

/// <summary>The tasks of a day. Their prizes also bring points, and points open chests.</summary>
public sealed class DailyTasks : TaskList
{
    /// <summary>The "type" of the chests for a day's points.</summary>
    const int DayChests = 0;

    public DateOnly Day { get; private set; }

    /// <summary>By "active_id".</summary>
    public SortedSet<int> ChestsTaken { get; } = [];

    public static IEnumerable<Row> Chests => Tables.Get("task_activeprize").Where(static chest => chest.Int("type") == DayChests);

    /// <summary>
    /// Summed on demand, never stored. A finished task adds nothing until its prize is taken: taken
    /// ones with "active" 10 and 20 give 30.
    /// </summary>
    public int Points => Table.Tasks.Where(task => Taken.Contains(task.Id)).Sum(static task => task.Row.Int("active"));

    protected override TaskTable Table => TaskTable.Of("task_daily");

    /// <summary>
    /// Taken is tested first, because the points still suffice after a chest is opened.
    /// </summary>
    public TaskStatus ChestStatus(Row chest) =>
        ChestsTaken.Contains(chest.Int("active_id")) ? TaskStatus.Taken : Points >= chest.Int("need_active") ? TaskStatus.Done : TaskStatus.UnderWay;

    /// <summary>Opens the chest that the player's tier gets.</summary>
    public Prizes TakeChest(int id)
    {
        var chest = Chests.FirstOrDefault(chest => chest.Int("active_id") == id) ?? throw new RefusedException("没有这份奖励");
        Refuse.If(ChestStatus(chest) == TaskStatus.Taken, "已领取该奖励");
        Refuse.If(ChestStatus(chest) == TaskStatus.UnderWay, "活跃度不足");
        // The refusals come before this, so a refused call marks no chest.
        ChestsTaken.Add(id);
        return Player.Inventory.Grant([(Player.Get<Chests>().BoxOfKind(chest.Int("prize")), 1), .. chest.Prizes("add_prize")]);
    }

    internal void Begin(DateOnly day)
    {
        Day = day;
        Restart();
        ChestsTaken.Clear();
    }

    /// <summary>
    /// Weekdays count from 0 for Sunday, and a task without any is on every day. The weekday is
    /// that of Day, so the list changes only with Begin.
    /// </summary>
    protected override bool Has(TaskRow task) =>
        (!task.Row.Has("weekdays") || task.Row.Ints("weekdays").Contains((int)Day.DayOfWeek)) && base.Has(task);

    protected override void Tell(TaskRow task) =>
        Player.Push("TaskSendMsg", new { taskid = task.Id, is_complete = Status(task), progress = Progress(task) });
}
