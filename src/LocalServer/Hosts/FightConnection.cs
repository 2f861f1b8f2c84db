using System.Diagnostics;

namespace Keepfall.LocalServer;

/// <summary>One client's connection to the fight server. Its messages wait in a line of their own, so that they hold up nobody else's.</summary>
/// <param name="cutOff">Ends the connection, also one that has ended.</param>
sealed class FightConnection(Session session, Visitor visitor, Action cutOff)
{
    /// <summary>Bytes in front of a client's message: an identifier and the player's id.</summary>
    const int HeadLength = 5;

    /// <summary>In bytes. A client that has sent more than that too early is cut off.</summary>
    public const int MostWaiting = 1 << 20;

    /// <summary>In bytes, what even an empty message takes.</summary>
    const int Overhead = 64;

    /// <summary>Longer than any bad line takes to confirm something.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    readonly Queue<byte[]> waiting = [];
    int waitingBytes, heldBytes;
    bool ended;

    /// <summary>Since when the client has confirmed nothing of what it was sent; 0 when it owes nothing.</summary>
    long deafSince;

    public bool IsLoggedIn => session.PlayerId != 0;

    /// <summary>Begins to carry out the client's messages, on a thread of its own.</summary>
    /// <param name="left">Called once the last one is done.</param>
    public void Start(Action left) => _ = QelTaskRunner.StartThread(() => Serve(left), TaskCreationOptions.LongRunning);

    /// <summary>The datagram library keeps a part of a message until the others have come. False: that would be too much, and the client is cut off.</summary>
    public bool Hold(int bytes)
    {
        if (Interlocked.Add(ref heldBytes, bytes) <= MostWaiting) return true;
        cutOff();
        return false;
    }

    /// <summary>
    /// A message leaves for the client, which has to confirm it. One that confirms nothing is cut off: it may answer pings all the same, and would be sent
    /// the message again and again.
    /// </summary>
    public void Expect()
    {
        var now = Stopwatch.GetTimestamp();
        var since = Interlocked.CompareExchange(ref deafSince, now, 0);
        if (since > 0 && Stopwatch.GetElapsedTime(since, now) > patience) Task.Run(cutOff);
    }

    public void Confirm() => Interlocked.Exchange(ref deafSince, 0);

    /// <summary>Never waits.</summary>
    /// <param name="wasHeld">It came in parts.</param>
    public void Receive(byte[] message, bool wasHeld)
    {
        if (wasHeld) Interlocked.Add(ref heldBytes, -message.Length);
        lock (waiting)
        {
            if (ended) return;
            waiting.Enqueue(message);
            waitingBytes += message.Length + Overhead;
            if (waitingBytes <= MostWaiting)
            {
                Monitor.Pulse(waiting);
                return;
            }
            waiting.Clear();
        }
        cutOff();
    }

    /// <summary>No more messages will come. Those that wait are still carried out.</summary>
    public void End()
    {
        lock (waiting)
        {
            ended = true;
            Monitor.Pulse(waiting);
        }
    }

    void Serve(Action left)
    {
        try
        {
            while (Next() is { } message && CarryOut(message) is { } pause)
                if (pause > TimeSpan.Zero) Thread.Sleep(pause);
        }
        finally
        {
            cutOff();
            session.Close();
            left();
        }
    }

    TimeSpan? CarryOut(byte[] message)
    {
        visitor.Line.Wait();
        try
        {
            return session.Receive(message, HeadLength);
        }
        finally
        {
            visitor.Line.Release();
        }
    }

    byte[]? Next()
    {
        lock (waiting)
        {
            while (waiting.Count == 0 && !ended) Monitor.Wait(waiting);
            if (!waiting.TryDequeue(out var message)) return null;
            waitingBytes -= message.Length + Overhead;
            return message;
        }
    }
}
