using System.Collections;
using System.Collections.Concurrent;
using System.Diagnostics;

namespace Keepfall.Game;

/// <summary>
/// Starts background tasks and logs their failures. An instance starts fight-clock routines for one component, and can also run its own task loop
/// every 40 ms.
/// </summary>
public sealed class QelTaskRunner : IDisposable
{
    public const float deltaTime = .04f;

    static readonly TaskFactory taskFactory = new();

    readonly List<QelTask> myTasks = [];
    Component? target;
    volatile bool stop;

    /// <summary>Tasks to add to this runner's loop, from any thread.</summary>
    public ConcurrentQueue<QelTask> addQueue { get; } = new();

    public static Task StartThread(Action action, TaskCreationOptions options = TaskCreationOptions.None) =>
        LogFailure(taskFactory.StartNew(action, options));

    public static Task<T> StartThread<T>(Func<T> function, TaskCreationOptions options = TaskCreationOptions.None) =>
        LogFailure(taskFactory.StartNew(function, options));

    /// <summary>A task that is done when the request completes, or at once if it already has.</summary>
    public static Task TaskWaitQelRequest(QelRequest request)
    {
        var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        request.OnComplate += Complete;
        if (request.complate) Complete(0, null);
        return done.Task;

        void Complete(int code, object? data)
        {
            request.OnComplate -= Complete;
            done.TrySetResult();
        }
    }

    /// <summary>Blocks the calling worker until the request completes. Not for the main thread, which completes requests.</summary>
    public static void WaitQelRequestAction(QelRequest request) => TaskWaitQelRequest(request).Wait();

    public void MyStart(Component target) => this.target = target;

    public void MyStop() => stop = true;

    public void Dispose() => MyStop();

    public QelRoutine? StartTask(IEnumerator enumerator, string? name) => target!.StartQelTask(enumerator, name);

    public void StopTask(QelRoutine? task) => target!.StopQelTask(task);

    /// <summary>Runs this runner's task loop until it is stopped.</summary>
    public async Task MainUpdate()
    {
        var period = TimeSpan.FromSeconds(deltaTime);
        await Task.Delay(period);
        while (!stop)
        {
            var started = Stopwatch.GetTimestamp();
            MyFixedUpdate();
            var rest = period - Stopwatch.GetElapsedTime(started);
            if (rest > TimeSpan.Zero) await Task.Delay(rest);
        }
    }

    /// <summary>One tick of the task loop.</summary>
    public void MyFixedUpdate()
    {
        while (addQueue.TryDequeue(out var task)) myTasks.Add(task);
        for (var i = 0; i < myTasks.Count; i++)
            if (IsOver(myTasks[i])) myTasks.RemoveAt(i--);
    }

    static bool IsOver(QelTask task)
    {
        if (task.needStop) return true;
        if (task.Pause) return false;
        try
        {
            return task.TakeTurn(task.name) is TaskTurn.Ended or TaskTurn.Refused;
        }
        catch (Exception e)
        {
            Log.Error(e.ToString());
            return false;
        }
    }

    static T LogFailure<T>(T task) where T : Task
    {
        task.ContinueWith(static failed => Log.Error(failed.Exception!.ToString()), TaskContinuationOptions.OnlyOnFaulted);
        return task;
    }
}
