using System.Collections.Concurrent;

namespace Keepfall.LocalServer;

/// <summary>The searches and rooms of a server. All of it runs inside transactions, except <see cref="Pass"/>.</summary>
public sealed class DuelHall(GameServer server)
{
    /// <summary>Seconds between two looks at the rooms.</summary>
    const double TickLength = .1;

    /// <summary>Seconds after which a result is also sent on the game connection, in case the fight connection is down.</summary>
    const double RepeatAfter = 4;

    /// <summary>Seconds after the verdict in which a watcher who has lost his connection can come back and see the end.</summary>
    const double WatchableFor = 60;

    const string Engaged = "你或对方正在别的战斗里";

    readonly ConcurrentQueue<(double Due, int PlayerId)> repeats = [];

    /// <summary>By room id. A room outlasts its verdict, so that the last events reach both clients even over a lost connection.</summary>
    readonly ConcurrentDictionary<int, Room> rooms = [];

    /// <summary>Only the rooms without a verdict.</summary>
    readonly ConcurrentDictionary<int, Room> roomOfPlayer = [];

    readonly Dictionary<int, Hashtable> lastResults = [];
    double lastTick;

    // Local fights and the chats of other modes take lower ids, and a client may still hold a result from before a restart.
    int lastRoomId = Random.Shared.Next(10_000, int.MaxValue / 2);

    /// <summary>Seconds of duel time per real second. With 0 only <see cref="Advance"/> moves it, for a game that runs on a virtual clock.</summary>
    public double Speed { get; set; } = 1;

    /// <summary>Two residents fight through a client of the server's, which plays in real time.</summary>
    public bool HasBout => server.Arenas.Bout is not null;

    /// <summary>The fight server's port as the player of that id reaches it.</summary>
    public Func<int, int> PortFor { get; set; } = static _ => 0;

    /// <summary>Lets a tool choose the heroes, decks and castles of the duels to come.</summary>
    public Action<FightDataStruct>? Arrange { get; set; }

    /// <summary>Duel time in seconds. Skipping the server's clock doesn't move it.</summary>
    internal double Now { get; private set; }

    internal Matchmaker Matchmaker { get; } = new();

    internal NoShows NoShows { get; } = new();

    internal Invitations Invitations => field ??= new(this);

    internal GuildOffers GuildOffers => field ??= new(this);

    /// <summary>Lets duel time pass: sends frames and ends the duels that are decided. From one thread at a time.</summary>
    public void Advance(double seconds)
    {
        Now += seconds;
        if (Now - lastTick < TickLength) return;
        lastTick = Now;
        while (repeats.TryPeek(out var repeat) && repeat.Due <= Now && repeats.TryDequeue(out _))
        {
            Step("a repeated result", realm =>
            {
                if (LastResult(repeat.PlayerId) is { } result) realm.GetPlayer(repeat.PlayerId).Push("EndFight", result);
            });
        }
        if (!Invitations.IsEmpty) Step("invitations", Invitations.Tick);
        if (!GuildOffers.IsEmpty) Step("the guilds' offers", GuildOffers.Tick);
        server.Arenas.Advance(Now);
        server.Raids.Advance(Now);
        if (rooms.IsEmpty) return;
        // One transaction looks at all rooms; only a verdict, which may fail, gets one of its own.
        List<Room> due = [], broken = [];
        Step("the look at all rooms", realm => Look(realm, due, broken));
        foreach (var room in due) Step($"the verdict of room {room.Id}", realm => Judge(realm, room), () => MakeVoid(room));
        foreach (var room in broken)
        {
            rooms.TryRemove(room.Id, out _);
            if (room.Verdict is null) MakeVoid(room);
        }
    }

    /// <summary>Does something at its time. The same clock runs all fights, so a failure, as on a full disk, ends only what it was about.</summary>
    /// <param name="what">For the log.</param>
    /// <param name="end">Runs after a failure.</param>
    internal void Step(string what, Action<Realm> step, Action? end = null)
    {
        try
        {
            server.Transact(step);
        }
        catch (Exception e) when (e is not ObjectDisposedException)
        {
            Log.Error($"The clock of fights failed at {what}: {e}");
            if (end is not null) server.Between(end);
        }
    }

    /// <summary>Ends a fight that can't be paid. Its players are told, unless that fails too.</summary>
    internal void MakeVoid(Room room) => Step($"room {room.Id}, which is void", realm => Settle(realm, room, null), () => Decide(room, null));

    internal Room? RoomOf(int playerId) => roomOfPlayer.GetValueOrDefault(playerId);

    /// <summary>Whether the player is in a duel, stands in an arena, whose next fight calls him, or is about to begin a raid.</summary>
    /// <param name="by">The arena or raid room that asks: its own claim doesn't count.</param>
    internal bool IsEngaged(int playerId, object? by = null)
    {
        // A resident can fight several players at once.
        return Resident.Find(playerId) is null
            && (Counts(RoomOf(playerId)) || Counts(server.Arenas.ClaimOn(playerId)) || Counts(server.Raids.ClaimOn(playerId)));

        bool Counts(object? claim) => claim is not null && claim != by;
    }

    /// <summary>Whether the player is engaged, or searches for a duel.</summary>
    internal bool IsBusy(int playerId, object? by = null) => IsEngaged(playerId, by) || Matchmaker.IsSearching(playerId, Now);

    internal Room? Find(int roomId) => rooms.GetValueOrDefault(roomId);

    /// <summary>A running duel between two other people, a friend's if there is one.</summary>
    internal Room? FindLive(Player viewer) => rooms.Values
        .Where(room => room is { HasStarted: true, Verdict: null, Kind.AreAllies: false } && room.People.Count() == 2 && room.SeatOf(viewer.Id) is null)
        .MaxBy(room => room.People.Any(seat => viewer.Get<Friends>().All.Contains(seat.Id)));

    internal Hashtable? LastResult(int playerId) => lastResults.GetValueOrDefault(playerId);

    /// <summary>A player who searches has walked away from whatever else claims him.</summary>
    internal void Search(Player player, DuelSearch search)
    {
        NoShows.Check(player.Id, Now);
        Leave(player);
        server.Arenas.PlaceOf(player.Id)?.Leave(player);
        LeaveRaid(player);
        player.Realm.AfterCommit(() =>
        {
            lastResults.Remove(player.Id);
            Matchmaker.Begin(player.Id, search, Now);
        });
    }

    internal Room? Poll(Player player)
    {
        if (RoomOf(player.Id) is { } known) return known;
        if (Matchmaker.Poll(player, Now) is not var (left, right, kind)) return null;
        // His partner may have got ready meanwhile.
        LeaveRaid(player);
        return Open(player.Realm, kind, left, right);
    }

    /// <summary>Opens a room for players who are to fight each other, or refuses when one of them is engaged. Searches of theirs end.</summary>
    /// <param name="host">See <see cref="Room"/>. Issue a ticket for this id, and the client can log in with its room secret.</param>
    /// <param name="by"><inheritdoc cref="IsEngaged"/></param>
    internal Room Open(Realm realm, RoomKind kind, Contender left, Contender right, int host = 0, object? by = null)
    {
        var room = new Room(++lastRoomId, kind, left, right, Now, Arrange, host);
        Refuse.If(room.People.Any(seat => IsEngaged(seat.Id, by)), Engaged);
        realm.AfterCommit(() => Open(room));
        return room;
    }

    internal void Open(Room room)
    {
        rooms[room.Id] = room;
        foreach (var seat in room.People)
        {
            Matchmaker.Cancel(seat.Id);
            lastResults.Remove(seat.Id);
            roomOfPlayer[seat.Id] = room;
        }
    }

    /// <summary>What clients need to find a room. The empty host stands for the game server's own, under whatever name the client knows it.</summary>
    internal Hashtable AddressOf(Room room, int playerId) =>
        new() { ["room_id"] = room.Id, ["host"] = "", ["port"] = PortFor(playerId), ["room_type"] = room.Kind.RoomType };

    /// <summary>Ends a fight whose outcome the mode knows itself.</summary>
    internal void End(Realm realm, Room room, Outcome? ofLeft)
    {
        if (room.Verdict is null) Settle(realm, room, ofLeft);
    }

    internal void Leave(Player player)
    {
        if (RoomOf(player.Id) is not { } room) return;
        room.SeatOf(player.Id)!.GaveUp = true;
        Judge(player.Realm, room);
        // His ally may fight on without him.
        if (room.Kind.AreAllies) player.Realm.AfterCommit(() => Free(player.Id, room));
    }

    /// <summary>
    /// Relays a batch of fight events. It is dropped unless its sender sits in that room and made every event of it. Who sends too many has left.
    /// </summary>
    internal void Pass(Session from, object?[] values, ReadOnlySpan<byte> message)
    {
        if (values is not [int roomId, object?[] { Length: > 0 } events] || Find(roomId) is not { } room) return;
        if (room.SeatOfClient(from.PlayerId) is not { } seat || seat.Session != from) return;
        var lastSyncId = 0;
        foreach (var each in events)
        {
            if (NFFightSync.SyncIdOf(each, sender: seat.Index) is not { } syncId) return;
            lastSyncId = syncId;
        }
        if (!seat.Admits(events.Length, Now) || !room.Relay.Pass(seat.Index, lastSyncId, message.ToArray()))
        {
            seat.GaveUp = true;
            return;
        }
        seat.IsDone |= NFFightSync.IsLast(events[^1]);
    }

    void LeaveRaid(Player player)
    {
        if (server.Raids.ClaimOn(player.Id) is not null) server.Raids.Leave(player);
    }

    void Judge(Realm realm, Room room)
    {
        if (room.Verdict is not null) return;
        room.Tick(Now);
        if (room.IsDecided(Now, out var ofLeft)) Settle(realm, room, ofLeft);
    }

    void Settle(Realm realm, Room room, Outcome? ofLeft)
    {
        // Who has left his ally may be in another fight by now.
        foreach (var seat in room.People.Where(seat => RoomOf(seat.Id) == room))
        {
            var player = realm.GetPlayer(seat.Id);
            var outcome = room.OutcomeOf(seat, ofLeft);
            var pay = ofLeft is null ? null : room.Kind.Pay(player, outcome, seat, room.Opposite(seat));
            if (ofLeft is not null && !room.Kind.AreAllies) Remember(player, outcome, seat, room.Opposite(seat));
            var result = DuelResult.Of(player, room.Id, outcome, pay);
            result[NFFightSync.BothPresentKey] = room.BothPresent;
            result[NFFightSync.WasAwayKey] = outcome == Outcome.Loss && seat.Session is { IsClosed: true };
            if (room.AllEntered) seat.Session?.Push(realm, "EndFight", result);
            else seat.Session?.Push(realm, "ConfirmBatConn", false);
            realm.AfterCommit(() =>
            {
                lastResults[seat.Id] = result;
                if (room.AllEntered) repeats.Enqueue((Now + RepeatAfter, seat.Id));
            });
        }
        room.Kind.Ended(realm, ofLeft);
        realm.AfterCommit(() =>
        {
            NoShows.Note(room, Now);
            Decide(room, ofLeft);
        });
    }

    static void Remember(Player player, Outcome outcome, Seat seat, Seat opponent)
    {
        player.Get<Visits>().LastSeen = player.Now;
        player.Get<FightRecords>().Add(new(player.Now, outcome, seat.Record, opponent.Record));
    }

    void Decide(Room room, Outcome? ofLeft)
    {
        room.Verdict = (Now, ofLeft);
        foreach (var seat in room.People) Free(seat.Id, room);
    }

    void Free(int player, Room room) => roomOfPlayer.TryRemove(KeyValuePair.Create(player, room));

    /// <summary>An error in one room must not keep the others from going on.</summary>
    void Look(Realm realm, List<Room> due, List<Room> broken)
    {
        foreach (var room in rooms.Values)
        {
            try
            {
                if (Tick(realm, room)) due.Add(room);
            }
            catch (Exception e) when (e is not (ObjectDisposedException or UnusableRecordException))
            {
                Log.Error($"Room {room.Id} is closed now: {e}");
                broken.Add(room);
            }
        }
    }

    /// <summary>True when the room is due for its verdict.</summary>
    bool Tick(Realm realm, Room room)
    {
        room.Tick(Now);
        if (room.Verdict is not var (time, ofLeft)) return room.IsDecided(Now, out _);
        room.IsOver = !room.BothPresent || Now - time > NFFightSync.LongestEnding;
        if (room.IsOver && (Now - time > WatchableFor || room.Relay.Watchers() is []))
        {
            rooms.TryRemove(room.Id, out _);
            if (server.Chats.Find(room.Id) is { } watchersChat) server.Chats.Close(realm, watchersChat);
        }
        if (room.WatchersKnowEnd || !room.IsOver && !Array.TrueForAll(room.Seats, static seat => seat.IsDone)) return false;
        room.WatchersKnowEnd = true;
        foreach (var watcher in room.Relay.Watchers())
            watcher.Push(realm, "EndFight2", room.OutcomeOf(room.WatchedSides.GetValueOrDefault(watcher.PlayerId) ?? room.Seats[0], ofLeft));
        room.Kind.WatchedToTheEnd(realm);
        return false;
    }
}
