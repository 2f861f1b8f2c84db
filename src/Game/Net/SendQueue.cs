namespace Keepfall.Game;

/// <summary>Handles items in order on a background thread, in batches of all that have accumulated.</summary>
sealed class SendQueue<T>(Action<List<T>> handle)
{
    readonly object guard = new();
    List<T> waiting = [];
    List<T> leaving = [];
    bool busy;
    bool stopped;

    /// <summary>No item waits or is being handled.</summary>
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

    /// <summary>Ends the thread after the items that were already added.</summary>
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
