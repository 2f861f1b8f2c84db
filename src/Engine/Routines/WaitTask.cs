/*
 * Lets a ValueTask stand for an IWait. For takes an object from the pool or makes one, Poll
 * completes it when the wait ends or throws, and GetResult, called as the await finishes, resets
 * it and puts it back.
 */
using System.Threading.Tasks.Sources;

namespace Keepfall.Engine;

/// <summary>A task that completes when a wait is over. It returns to a pool after being awaited.</summary>
sealed class WaitTask<T> : WaitTask where T : IWait
{
    /// <summary>
    /// One pool for each T, so a struct wait is stored without boxing.
    /// </summary>
    static readonly Stack<WaitTask<T>> Spare = [];

    T wait = default!;

    protected override bool KeepWaiting => wait.KeepWaiting;

    public static WaitTask For(T wait)
    {
        if (!Spare.TryPop(out var task)) task = new();
        task.wait = wait;
        return task;
    }

    protected override void Recycle()
    {
        // Otherwise the pooled object would keep the finished wait alive.
        wait = default!;
        Spare.Push(this);
    }
}

abstract class WaitTask : IValueTaskSource
{
    ManualResetValueTaskSourceCore<bool> core;

    public ValueTask Task => new(this, core.Version);

    protected abstract bool KeepWaiting { get; }

    /// <summary>If the wait is over, runs the continuation and returns true.</summary>
    public bool Poll()
    {
        try
        {
            if (KeepWaiting) return false;
        }
        catch (Exception e)
        {
            // The exception surfaces at the await; returning true ends the polling.
            core.SetException(e);
            return true;
        }
        core.SetResult(true);
        return true;
    }

    protected abstract void Recycle();

    void IValueTaskSource.GetResult(short token)
    {
        try
        {
            core.GetResult(token);
        }
        finally
        {
            // In finally, because GetResult rethrows the exception of a failed wait.
            core.Reset();
            Recycle();
        }
    }

    ValueTaskSourceStatus IValueTaskSource.GetStatus(short token) => core.GetStatus(token);

    void IValueTaskSource.OnCompleted(Action<object?> next, object? state, short token, ValueTaskSourceOnCompletedFlags flags) =>
        core.OnCompleted(next, state, token, flags);
}
