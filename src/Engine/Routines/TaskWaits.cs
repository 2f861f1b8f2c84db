namespace Keepfall.Engine;

/// <summary>Async support on the main thread. Awaiting methods resume at the end of a frame, after drawing.</summary>
public static class TaskWaits
{
    static readonly List<WaitTask> Waiting = [];
    static readonly List<(ValueTask Task, Component Owner)> Loose = [];

    /// <summary>Makes an <see cref="IWait"/> awaitable: <c>await tween.Over()</c>. Await the result only once.</summary>
    public static ValueTask Over<T>(this T wait) where T : IWait
    {
        if (!wait.KeepWaiting) return default;
        var task = WaitTask<T>.For(wait);
        Waiting.Add(task);
        return task.Task;
    }

    /// <summary>Fire and forget: an exception of the task is logged against <paramref name="owner"/>.</summary>
    public static void LetRun(this ValueTask task, Component owner)
    {
        if (task.IsCompleted) End(task, owner);
        else Loose.Add((task, owner));
    }

    internal static void RunEndOfFrame()
    {
        // A continuation may add a new wait; that one is polled next frame.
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
