namespace Keepfall.LocalServer;

/// <summary>Messages on their way to one client. Adding one never waits, however slowly the client reads, so it may be done within a transaction.</summary>
/// <param name="overflow">Called once, on a thread of its own, when more than <see cref="MostWaiting"/> bytes wait.</param>
sealed class Outbox(TcpFrames frames, Action overflow)
{
    const int MostWaiting = 1 << 20;

    readonly Queue<byte[]> waiting = [];
    readonly Lock sending = new();
    int waitingBytes;
    bool held, stopped;

    /// <summary>Starts the thread that sends what isn't sent by <see cref="Answer"/>.</summary>
    public void Start() => new Thread(Run) { IsBackground = true }.Start();

    public void Add(byte[] message)
    {
        lock (waiting)
        {
            if (stopped) return;
            waiting.Enqueue(message);
            waitingBytes += message.Length;
            stopped = waitingBytes > MostWaiting;
            if (stopped) Task.Run(overflow);
            if (stopped || !held) Monitor.Pulse(waiting);
        }
    }

    /// <summary>Does work that adds messages, and sends them from this thread, which answers faster than waking the other one.</summary>
    public void Answer(Action work)
    {
        held = true;
        work();
        held = false;
        SendAll();
    }

    public void Stop()
    {
        lock (waiting)
        {
            stopped = true;
            Monitor.Pulse(waiting);
        }
    }

    void Run()
    {
        while (true)
        {
            lock (waiting)
            {
                while (waiting.Count == 0 && !stopped) Monitor.Wait(waiting);
                if (stopped) return;
            }
            SendAll();
        }
    }

    void SendAll()
    {
        lock (sending)
            while (Next() is { } message) frames.Send(message);
    }

    byte[]? Next()
    {
        lock (waiting)
        {
            if (!waiting.TryDequeue(out var message)) return null;
            waitingBytes -= message.Length;
            return message;
        }
    }
}
