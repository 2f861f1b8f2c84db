namespace Keepfall.Game;

/// <summary>Hands what is added to a thread of its own, in order, and as much at once as has gathered.</summary>
sealed class SendQueue<T>(Action<List<T>> handle)
{
    readonly object guard = new();
    List<T> waiting = [];
    List<T> leaving = [];
    bool busy;
    bool stopped;

    /// <summary>Nothing waits and nothing is in hand.</summary>
    public bool Idle
    {
        get
        {
            lock (guard) return !busy;
        }
    }

    public void Start() => new Thread(Run) { IsBackground = true }.Start();

    public void Add(T item)
    {
        lock (guard)
        {
            waiting.Add(item);
            if (busy) return;
            busy = true;
            Monitor.Pulse(guard);
        }
    }

    /// <summary>Ends the thread once nothing is left to do.</summary>
    public void Stop()
    {
        lock (guard)
        {
            stopped = true;
            Monitor.Pulse(guard);
        }
    }

    void Run()
    {
        while (Next())
        {
            handle(leaving);
            leaving.Clear();
        }
    }

    bool Next()
    {
        lock (guard)
        {
            busy = waiting.Count > 0;
            while (waiting.Count == 0 && !stopped) Monitor.Wait(guard);
            (waiting, leaving) = (leaving, waiting);
            return leaving.Count > 0;
        }
    }
}
