namespace Keepfall.LocalServer;

/// <summary>Tasks that began together, with what the player has done since then. <see cref="Tasks"/> holds and saves them.</summary>
public abstract class TaskList
{
    public Tally Tally { get; private set; } = new();

    /// <summary>The tasks whose prize was taken.</summary>
    public SortedSet<int> Taken { get; } = [];

    /// <summary>The tasks that the client has reported, see <see cref="TaskEvent.Client"/>.</summary>
    public SortedSet<int> Reported { get; } = [];

    /// <summary>The tasks that the player has now.</summary>
    public virtual IEnumerable<TaskRow> Rows => Table.Tasks.Where(Has);

    protected internal Player Player { get; internal set; } = null!;

    protected abstract TaskTable Table { get; }

    /// <summary>What the list is called in the letter that brings <see cref="Left"/>. Null: what wasn't taken ends with the day.</summary>
    protected virtual string? Title => null;

    /// <summary>The prizes of tasks that are done and not taken.</summary>
    internal Prizes Left => [.. Rows.Where(task => Status(task) == TaskStatus.Done).SelectMany(static task => task.Prize)];

    /// <summary>Whether what is done beyond a task's goal counts for the next one, so that the client must know of it.</summary>
    protected virtual bool GoesOn => false;

    public int Progress(TaskRow task)
    {
        var done = task.Event == TaskEvent.Client ? (Reported.Contains(task.Id) ? task.Goal : 0)
            : PlayerFacts.Has(task.Event) ? Math.Max(Tally[task.Event], PlayerFacts.Read(task.Event, Player))
            : Tally[task.Event];
        return GoesOn ? done : Math.Min(task.Goal, done);
    }

    public TaskStatus Status(TaskRow task) =>
        Taken.Contains(task.Id) ? TaskStatus.Taken : Progress(task) >= task.Goal ? TaskStatus.Done : TaskStatus.UnderWay;

    public TaskRow Find(int id) => Rows.FirstOrDefault(task => task.Id == id) ?? throw new RefusedException("没有这个任务");

    /// <param name="choice">Which of the items of a choice card, from 1; 0 grants the card itself.</param>
    public virtual Prizes Take(int id, int choice = 0)
    {
        var task = Find(id);
        Refuse.If(Status(task) == TaskStatus.Taken, "这个任务的奖励已经领过了");
        Refuse.If(Status(task) == TaskStatus.UnderWay, "任务还没有完成");
        Taken.Add(id);
        return Player.Inventory.Grant(ChoiceCards.Choose(task.Prize, choice));
    }

    /// <summary>The client says that the player has done what only it can see. It is believed, once a task; saying it again changes nothing.</summary>
    public void Report(int id)
    {
        var task = Find(id);
        Refuse.Unless(task.Event == TaskEvent.Client, "没有这个任务");
        if (Reported.Add(id)) Tell(task);
    }

    /// <param name="tell">Tell the client of each task that moves.</param>
    internal void Count(TaskEvent what, int value, bool tell = false)
    {
        var tasks = Table.About(what);
        if (!tasks.Any()) return;
        var (isFact, before) = (PlayerFacts.Has(what), Tally[what]);
        Tally.Count(what, isFact ? PlayerFacts.Read(what, Player) : value);
        if ((!isFact && Tally[what] == before) || !tell) return;
        foreach (var task in tasks)
            if ((isFact || GoesOn || before < task.Goal) && !Taken.Contains(task.Id) && Has(task)) Tell(task);
    }

    internal void Restart()
    {
        if (Title is { } title) Letters.SendLeft(Player, title, Left);
        Tally = new();
        Taken.Clear();
        Reported.Clear();
    }

    /// <summary>Whether the player has the task now: by itself, when its system is open, and ultimates for tasks about them.</summary>
    protected virtual bool Has(TaskRow task) => SystemUnlocks.IsOpen(task.System, Player)
        && (task.Event != TaskEvent.Ult || Player.Get<Heroes>().Grade >= Tables.Parameters.Int("hero_bisha_level"));

    /// <summary>Tells the player's client of a task that has moved.</summary>
    protected abstract void Tell(TaskRow task);
}
