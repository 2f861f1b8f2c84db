using System.Collections.Concurrent;

namespace Keepfall.LocalServer;

/// <summary>The searches and rooms of a server. All of it runs inside transactions, except <see cref="Pass"/>.</summary>
public sealed class DuelHall(GameServer server)
{
    /// <summary>Seconds between two looks at the rooms.</summary>
    const double TickLength = .1;

    /// <summary>Seconds after which a result is also sent on the game connection, in case the fight connection is down.</summary>
    const double RepeatAfter = 4;

    readonly ConcurrentQueue<(double Due, int PlayerId)> repeats = [];
    readonly ConcurrentDictionary<int, Room> roomOfPlayer = [];
    readonly Dictionary<int, Hashtable> lastResults = [];
    double lastTick;

    // Local fights take ids below 100, and a client may still hold a result from before a restart.
    int lastRoomId = Random.Shared.Next(100, int.MaxValue / 2);

    /// <summary>Seconds of duel time per real second. With 0 only <see cref="Advance"/> moves it, for a game that runs on a virtual clock.</summary>
    public double Speed { get; set; } = 1;

    /// <summary>The fight server's port as clients reach it.</summary>
    public int Port { get; set; }

    /// <summary>Duel time in seconds. Skipping the server's clock doesn't move it.</summary>
    internal double Now { get; private set; }

    internal Matchmaker Matchmaker { get; } = new();

    /// <summary>Lets duel time pass: sends frames and ends the duels that are decided. From one thread at a time.</summary>
    public void Advance(double seconds)
    {
        Now += seconds;
        if (Now - lastTick < TickLength) return;
        lastTick = Now;
        while (repeats.TryPeek(out var repeat) && repeat.Due <= Now && repeats.TryDequeue(out _))
        {
            server.Transact(realm =>
            {
                if (LastResult(repeat.PlayerId) is { } result) realm.GetPlayer(repeat.PlayerId).Push("EndFight", result);
            });
        }
        foreach (var room in roomOfPlayer.Values.Distinct())
        {
            try
            {
                server.Transact(realm => Judge(realm, room));
            }
            catch (Exception e) when (e is not ObjectDisposedException)
            {
                Log.Error($"Room {room.Id} is void, since its verdict failed: {e}");
                Close(room);
            }
        }
    }

    internal Room? RoomOf(int playerId) => roomOfPlayer.GetValueOrDefault(playerId);

    internal Room? Find(int roomId) => roomOfPlayer.Values.FirstOrDefault(room => room.Id == roomId);

    internal Hashtable? LastResult(int playerId) => lastResults.GetValueOrDefault(playerId);

    /// <summary>A player who searches has walked away from any duel that still runs.</summary>
    internal void Search(Player player)
    {
        Leave(player);
        player.Realm.AfterCommit(() =>
        {
            lastResults.Remove(player.Id);
            Matchmaker.Begin(player.Id, Now);
        });
    }

    internal Room? Poll(Player player)
    {
        if (RoomOf(player.Id) is { } known) return known;
        if (Matchmaker.Poll(player, Now) is not var (left, right)) return null;
        var room = new Room(++lastRoomId, left, right, Now);
        player.Realm.AfterCommit(() => Open(room));
        return room;
    }

    internal void Open(Room room)
    {
        foreach (var seat in room.People)
        {
            Matchmaker.Cancel(seat.Id);
            roomOfPlayer[seat.Id] = room;
        }
    }

    internal void Leave(Player player)
    {
        if (RoomOf(player.Id) is not { } room) return;
        room.SeatOf(player.Id)!.HasLeft = true;
        Judge(player.Realm, room);
    }

    /// <summary>Relays a batch of fight events. It is dropped unless its sender sits in that room and made every event of it.</summary>
    internal void Pass(Session from, object?[] values, ReadOnlySpan<byte> message)
    {
        if (values is not [int roomId, object?[] { Length: > 0 } events] || RoomOf(from.PlayerId) is not { } room || room.Id != roomId) return;
        var seat = room.SeatOf(from.PlayerId)!;
        if (seat.Session != from) return;
        var lastSyncId = 0;
        foreach (var each in events)
        {
            if (NFFightSync.SyncIdOf(each, sender: seat.Index) is not { } syncId) return;
            lastSyncId = syncId;
        }
        room.Relay.Pass(seat.Index, lastSyncId, message.ToArray());
    }

    void Judge(Realm realm, Room room)
    {
        if (RoomOf(room.Seats[0].Id) != room) return;
        room.Tick(Now);
        if (!room.IsDecided(Now, out var ofLeft)) return;
        foreach (var seat in room.People)
        {
            var player = realm.GetPlayer(seat.Id);
            var isStrong = room.Opposite(seat).Strength - seat.Strength >= Tables.Parameters.Int("pipei_qiangzhe");
            var pay = ofLeft is null ? null : DuelPay.Settle(player, OutcomeOf(seat), isStrong, seat.HasLeft);
            var result = DuelResult.Of(player, room.Id, OutcomeOf(seat), pay);
            // On the fight connection it arrives behind the last events, so that both clients see the same end.
            if (room.AllEntered) seat.Session?.Push(realm, "EndFight", result);
            else seat.Session?.Push(realm, "ConfirmBatConn", false);
            realm.AfterCommit(() =>
            {
                lastResults[seat.Id] = result;
                if (room.AllEntered) repeats.Enqueue((Now + RepeatAfter, seat.Id));
            });
        }
        foreach (var watcher in room.Relay.Watchers())
            watcher.Push(realm, "EndFight2", OutcomeOf(room.WatchedSides.GetValueOrDefault(watcher.PlayerId) ?? room.Seats[0]));
        realm.AfterCommit(() => Close(room));

        Outcome OutcomeOf(Seat seat) => ofLeft is null or Outcome.Draw ? Outcome.Draw : (ofLeft == Outcome.Win) == (seat.Index == 0) ? Outcome.Win : Outcome.Loss;
    }

    void Close(Room room)
    {
        foreach (var seat in room.People) roomOfPlayer.TryRemove(KeyValuePair.Create(seat.Id, room));
    }
}
