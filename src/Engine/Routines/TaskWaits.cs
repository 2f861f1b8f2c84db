namespace Keepfall.Engine;

/// <summary>Tasks on the main thread. They go on at the end of a frame, when it has been drawn.</summary>
public static class TaskWaits
{
    static readonly List<WaitTask> Waiting = [];
    static readonly List<(ValueTask Task, Component Owner)> Loose = [];

    /// <summary>Lets a task wait for what routines wait for: <c>await tween.Over()</c>. Await it once.</summary>
    public static ValueTask Over<T>(this T wait) where T : IWait
    {
        if (!wait.KeepWaiting) return default;
        var task = WaitTask<T>.For(wait);
        Waiting.Add(task);
        return task.Task;
    }

    /// <summary>Nobody waits for this task: should it fail, the log says so.</summary>
    public static void LetRun(this ValueTask task, Component owner)
    {
        if (task.IsCompleted) End(task, owner);
        else Loose.Add((task, owner));
    }

    internal static void RunEndOfFrame()
    {
        // What goes on may wait anew: it is asked again in the next frame.
        var (end, kept) = (Waiting.Count, 0);
        for (var i = 0; i < end; i++)
        {
            var task = Waiting[i];
            if (!task.Poll()) Waiting[kept++] = task;
        }
        Waiting.RemoveRange(kept, end - kept);

        for (var i = Loose.Count - 1; i >= 0; i--)
        {
            var (task, owner) = Loose[i];
            if (!task.IsCompleted) continue;
            Loose.RemoveAt(i);
            End(task, owner);
        }
    }

    internal static void Reset()
    {
        Waiting.Clear();
        Loose.Clear();
    }

    static void End(ValueTask task, Component owner)
    {
        try
        {
            task.GetAwaiter().GetResult();
        }
        catch (Exception e)
        {
            Log.Error(owner, e);
        }
    }
}
