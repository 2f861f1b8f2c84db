/*
 * Caches one table of tasks per name, indexed by event, so that lists share its rows.
 */
using System.Collections.Concurrent;

namespace Keepfall.LocalServer;

/// <summary>The tasks of a table that are in use, in its order.</summary>
public sealed class TaskTable
{
    static readonly ConcurrentDictionary<string, TaskTable> tables = [];

    readonly ILookup<TaskEvent, TaskRow> byEvent;

    TaskTable(string name)
    {
        // Rows without "is_use" are kept.
        Tasks = [.. Tables.Get(name).Where(static row => !row.Has("is_use") || row.Get<bool>("is_use")).Select(static row => new TaskRow(row))];
        byEvent = Tasks.ToLookup(static task => task.Event);
    }

    public TaskRow[] Tasks { get; }

    public static TaskTable Of(string name) => tables.GetOrAdd(name, static name => new(name));

    /// <summary>
    /// Empty, not an error, for an event without tasks; TaskList.Count then stops early.
    /// </summary>
    public IEnumerable<TaskRow> About(TaskEvent what) => byEvent[what];
}
