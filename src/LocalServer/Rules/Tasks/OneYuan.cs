namespace Keepfall.LocalServer;

/// <summary>The one-yuan activity: a pack unlocks its chests, and each day opens the next of them to a task.</summary>
public sealed class OneYuan
{
    /// <summary>The first day of the round; the lists of tasks that have begun since then.</summary>
    public DateOnly Begin { get; private set; }
    public List<OneYuanDay> Days { get; } = [];

    /// <summary>Whether the pack was bought in this round.</summary>
    public bool IsBought { get; set; }

    public bool IsForSale => Days.Count > 0 && !IsBought;

    /// <summary>All chests; those of later days have no progress.</summary>
    public IEnumerable<object> States =>
        from task in TaskTable.Of("huodong_yiyuan").Tasks
        let day = DayOf(task.Id)
        select new { taskid = task.Id, status = day?.Status(task) ?? TaskStatus.UnderWay, progress = day?.Progress(task) ?? 0 };

    public Prizes Take(int id)
    {
        Refuse.Unless(IsBought, "先用一元解锁宝箱");
        return (DayOf(id) ?? throw new RefusedException("这个宝箱还没有解锁")).Take(id);
    }

    internal void Turn(Player player)
    {
        var round = Festival.At(SystemType.一元活动, player.Now);
        var (begin, isOn) = (DateOnly.FromDateTime(round.showTime), Festival.Runs(SystemType.一元活动, player.Now));
        if (!isOn || begin != Begin)
        {
            if (IsBought) Letters.SendLeft(player, round.activityName!, [.. Days.SelectMany(static day => day.Left)]);
            Days.Clear();
            IsBought = false;
        }
        if (!isOn) return;
        Begin = begin;
        while (Days.Count <= player.Today.DayNumber - begin.DayNumber) Days.Add(new() { Number = Days.Count + 1, Player = player });
    }

    OneYuanDay? DayOf(int task) => Days.Find(day => day.Rows.Any(row => row.Id == task));
}
