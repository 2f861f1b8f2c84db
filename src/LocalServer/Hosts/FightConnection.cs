using System.Diagnostics;

namespace Keepfall.LocalServer;

/// <summary>One client's connection to the fight server. Its messages wait in a line of their own, so that they hold up nobody else's.</summary>
/// <param name="cutOff">Ends the connection, also one that has ended.</param>
/// <param name="left">Called once the last message is done.</param>
sealed class FightConnection(Session session, Visitor visitor, Action cutOff, Action left)
{
    /// <summary>Bytes in front of a client's message: an identifier and the player's id.</summary>
    const int HeadLength = 5;

    /// <summary>In bytes. A client that has sent more than that too early is cut off.</summary>
    public const int MostWaiting = 1 << 20;

    /// <summary>Datagrams with messages that a client may send until it has logged in. That takes one or two, which are sent again on a bad line.</summary>
    const int MostBeforeLogin = 30;

    /// <summary>Messages that are carried out until one logs the client in. Its probe of the delay may come first.</summary>
    const int MostGreetings = 3;

    /// <summary>In bytes, what even an empty message takes.</summary>
    const int Overhead = 64;

    /// <summary>Longer than any bad line takes to confirm something.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    readonly Queue<byte[]> waiting = [];
    int waitingBytes, heldBytes, beforeLogin, greetings;

    /// <summary>Somebody carries out the messages, or is about to.</summary>
    bool isServed;

    bool ended;

    /// <summary>Since when the client has confirmed nothing of what it was sent; 0 when it owes nothing.</summary>
    long deafSince;

    public bool IsLoggedIn => session.PlayerId != 0;

    /// <summary>
    /// Carries out what waits of a client that hasn't logged in. Once a message logs it in, the others follow on a thread of its own. Without a login it gets
    /// none: its address may be made up.
    /// </summary>
    public void Greet()
    {
        try
        {
            do
            {
                if (Next() is { } message && session.Receive(message, HeadLength) is null) cutOff();
            }
            while (!IsLoggedIn && GreetsAgain());
            if (IsLoggedIn) _ = QelTaskRunner.StartThread(Serve, TaskCreationOptions.LongRunning);
        }
        catch
        {
            cutOff();
            Leave();
            throw;
        }
    }

    /// <summary>Whether the client may send another datagram with a message. The library keeps those that come in the wrong order.</summary>
    public bool Takes() => IsLoggedIn || ++beforeLogin <= MostBeforeLogin;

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
    /// <returns>Whether it waits for <see cref="Greet"/>.</returns>
    public bool Receive(byte[] message, bool wasHeld)
    {
        if (wasHeld) Interlocked.Add(ref heldBytes, -message.Length);
        lock (waiting)
        {
            if (ended) return false;
            waiting.Enqueue(message);
            waitingBytes += message.Length + Overhead;
            if (waitingBytes <= MostWaiting)
            {
                Monitor.Pulse(waiting);
                (var waitsForGreeting, isServed) = (!isServed, true);
                return waitsForGreeting;
            }
            waiting.Clear();
        }
        cutOff();
        return false;
    }

    /// <summary>No more messages will come. Those that wait are still carried out.</summary>
    public void End()
    {
        lock (waiting)
        {
            (var leavesByItself, ended) = (ended || isServed, true);
            Monitor.Pulse(waiting);
            if (leavesByItself) return;
        }
        Leave();
    }

    /// <summary>Whether another message waits. A client that has left or has said enough leaves its place to others.</summary>
    bool GreetsAgain()
    {
        lock (waiting)
        {
            ended |= ++greetings == MostGreetings;
            isServed = waiting.Count > 0;
            if (!ended) return isServed;
        }
        Leave();
        return false;
    }

    void Serve()
    {
        try
        {
            while (Next() is { } message && CarryOut(message) is { } pause)
                if (pause > TimeSpan.Zero) Thread.Sleep(pause);
        }
        finally
        {
            cutOff();
            Leave();
        }
    }

    void Leave()
    {
        session.Close();
        left();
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
