using System.Collections;

namespace Keepfall.Engine;

/// <summary>
/// An iterator that runs over frames. It may yield null (next frame), a <see cref="WaitSeconds"/> or <see cref="WaitRealSeconds"/>,
/// a <see cref="WaitEndOfFrame"/>, an <see cref="IWait"/>, a running <see cref="Routine"/> or <see cref="Task"/>, or another iterator to run first.
/// </summary>
public sealed class Routine : IWait
{
    internal static readonly Routine Ended = new();

    /// <summary>Frame lengths don't add up exactly: five of 0.02 s must end a wait of 0.1 s.</summary>
    const double Rounding = 1e-6;

    readonly Component? owner;
    readonly Stack<IEnumerator>? outer;
    IEnumerator? body;
    object? wait;
    double until;

    Routine() { }

    internal Routine(Component owner, IEnumerator body)
    {
        this.owner = owner;
        this.body = body;
        outer = new Stack<IEnumerator>(0);
    }

    public bool Running => body is not null;

    bool IWait.KeepWaiting => Running;

    internal bool AtEndOfFrame => wait is WaitEndOfFrame;

    public void Stop()
    {
        if (body is null) return;
        // A body that stops itself is still on the stack: its iterator can't be disposed from inside.
        body = null;
        wait = null;
        outer!.Clear();
        owner!.Forget(this);
    }

    /// <summary>Resumes the routine if its wait is over.</summary>
    internal void Poll()
    {
        var over = wait switch
        {
            null => true,
            WaitSeconds => Time.ExactNow > until - Rounding,
            WaitRealSeconds => Time.ExactUnscaled > until - Rounding,
            IWait custom => !KeepsWaiting(custom),
            Task task => IsOver(task),
            _ => true,
        };
        if (over && Running) Resume();
    }

    internal void Resume()
    {
        wait = null;
        while (body is { } current)
        {
            bool more;
            try
            {
                more = current.MoveNext();
            }
            catch (Exception e)
            {
                Log.Error(owner!, e);
                Stop();
                return;
            }
            if (body is null) return;
            if (!more)
            {
                if (outer!.Count == 0)
                {
                    Stop();
                    return;
                }
                body = outer.Pop();
                continue;
            }
            if (current.Current is IEnumerator inner)
            {
                outer!.Push(current);
                body = inner;
                continue;
            }
            wait = current.Current;
            until = wait switch
            {
                WaitSeconds w => Time.ExactNow + w.Seconds,
                WaitRealSeconds w => Time.ExactUnscaled + w.Seconds,
                _ => 0,
            };
            return;
        }
    }

    /// <summary>A failed task also ends the wait; log its exception, as nothing else observes it.</summary>
    bool IsOver(Task task)
    {
        if (task.Exception is { InnerException: { } failure }) Log.Error(owner!, failure);
        return task.IsCompleted;
    }

    bool KeepsWaiting(IWait custom)
    {
        try
        {
            return custom.KeepWaiting;
        }
        catch (Exception e)
        {
            Log.Error(owner!, e);
            Stop();
            return false;
        }
    }
}
