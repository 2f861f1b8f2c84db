namespace Keepfall.LocalServer;

/// <summary>
/// Passes on the batches of fight events of one room, unchanged, and stores them for clients that join later. It needs no transaction and is
/// safe from any thread.
/// </summary>
sealed class Relay
{
    /// <summary>Bytes that a side may send, a multiple of what a long duel has. All are kept, so that whoever loses his connection can catch up.</summary>
    public const int MostStored = 2 << 20;

    public const int MostWatchers = 16;

    readonly Lock turn = new();
    readonly List<Batch> stored = [];
    readonly long[] storedBytes = new long[2];
    readonly Session?[] players = new Session?[2];
    readonly List<Session> watchers = [];

    /// <summary>False for good once the side has sent more than any fight can make.</summary>
    public bool Pass(int fromSeat, int lastSyncId, byte[] message)
    {
        lock (turn)
        {
            storedBytes[fromSeat] += message.Length;
            if (storedBytes[fromSeat] > MostStored) return false;
            stored.Add(new(fromSeat, lastSyncId, message));
            players[1 - fromSeat]?.Send(message);
            if (watchers.Count == 0) return true;
            var wrapped = Message.Write("ES2", 0, [new[] { message }]);
            foreach (var watcher in watchers) watcher.Send(wrapped);
            return true;
        }
    }

    /// <summary>A player's fight has started: it gets what the other side sent while it was loading, and from now on every batch.</summary>
    public void Join(int seat, Session session)
    {
        lock (turn)
        {
            if (players[seat] == session) return;
            players[seat] = session;
            foreach (var batch in stored.Where(batch => batch.Seat != seat)) session.Send(batch.Message);
        }
    }

    /// <summary>Returns the batches that a returning player needs: those it has missed, and always the last one of its own.</summary>
    /// <param name="lastSeen">The sync id of the last event that it got from the other side; 0 for a fight that starts anew.</param>
    public byte[][] Rejoin(int seat, Session session, int lastSeen)
    {
        lock (turn)
        {
            BeginCatchUp(session);
            players[seat] = session;
            var seen = lastSeen == 0 ? -1 : stored.FindIndex(batch => batch.Seat != seat && batch.LastSyncId == lastSeen);
            var lastOwn = stored.FindLastIndex(batch => batch.Seat == seat);
            return [.. stored.Where((_, index) => index > seen || index == lastOwn).Select(batch => batch.Message)];
        }
    }

    public byte[][] Watch(Session session)
    {
        lock (turn)
        {
            watchers.RemoveAll(watcher => watcher.IsClosed || watcher.PlayerId == session.PlayerId);
            Refuse.If(watchers.Count >= MostWatchers, "观战人数已满");
            BeginCatchUp(session);
            watchers.Add(session);
            return [.. stored.Select(batch => batch.Message)];
        }
    }

    public Session[] Watchers()
    {
        lock (turn) return [.. watchers];
    }

    /// <summary>A connection gets one, since it is long. Whoever needs another has lost the connection.</summary>
    void BeginCatchUp(Session session)
    {
        Refuse.If(session.HasCaughtUp, "请重新连接");
        session.HasCaughtUp = true;
        session.AnswerFirst();
    }

    readonly record struct Batch(int Seat, int LastSyncId, byte[] Message);
}
