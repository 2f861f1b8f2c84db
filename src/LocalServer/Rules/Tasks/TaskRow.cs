namespace Keepfall.LocalServer;

/// <summary>A task. Each table has its own names for the same columns.</summary>
public sealed class TaskRow(Row row)
{
    public Row Row => row;

    public int Id { get; } = row.Int(Column(row, "id", "task_id", "daily_task_id"));

    public TaskEvent Event { get; } = EventOf(row.Text("event"));

    /// <summary>The progress that finishes it.</summary>
    public int Goal { get; } = row.Int(Column(row, "count", "parameter", "progress", "maxprogress"));

    public Prizes Prize { get; } = row.Prizes(Column(row, "prize", "prize_num", "gift"));

    /// <summary>The system in which it is done; 0 for none.</summary>
    public int System { get; } = row.Ints(Column(row, "aimposition", "tiaozhuan")).FirstOrDefault();

    /// <param name="name">As the tables write it: "skill_up".</param>
    public static TaskEvent EventOf(string name) => Enum.Parse<TaskEvent>(name.Replace("_", ""), ignoreCase: true);

    static string Column(Row row, params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            if (row.Has(name)) return name;
        return names[0];
    }
}
