namespace Keepfall.LocalServer;

/// <summary>The fight server's calls. Batches of events ("ES") don't come here: see <see cref="DuelHall.Pass"/>.</summary>
static class RoomCalls
{
    /// <summary>A bad line doesn't break more often.</summary>
    static readonly Limit catchUps = new(10, TimeSpan.FromMinutes(1));

    [Call(Anonymous = true, On = Service.Fight)]
    static void MLoginBattle(Session session, Realm realm, int userId, string secret) => session.Enter(realm, Service.Fight, userId, secret);

    [Call(On = Service.Fight)]
    static Hashtable InRoom(Session session, Realm realm, int roomId, int ticket)
    {
        var (room, seat) = SeatIn(session, realm, roomId) ?? throw NoRoom();
        seat.Session = session;
        // The other one has refused the fight already.
        if (room.Verdict is not null) session.Push(realm, "ConfirmBatConn", false);
        else if (room.AllEntered)
            foreach (var client in room.Clients) client.Session!.Push(realm, "ConfirmBatConn", true);
        return room.Setup;
    }

    /// <param name="lastSeen">As for <see cref="Relay.Rejoin"/>. Only a client on which the fight still runs sends it.</param>
    [Call(On = Service.Fight)]
    static object ReInRoom(Session session, Realm realm, int roomId, int? lastSeen = null)
    {
        if (SeatIn(session, realm, roomId) is not var (room, seat)) return lastSeen is not null ? TellEnd(session, realm, roomId) : throw NoRoom();
        realm.Server.Limits.Apply(catchUps, session.PlayerId);
        var missed = room.Relay.Rejoin(seat.Index, session, lastSeen ?? 0);
        seat.Session = session;
        return new { fight_data = room.Setup, es = missed, leitai = room.Kind.ReturnTo };
    }

    [Call(On = Service.Fight)]
    static object WatchFight(Session session, Realm realm, int roomId)
    {
        var room = realm.Server.Duels.Find(roomId) ?? throw NoRoom();
        realm.Server.Limits.Apply(catchUps, session.PlayerId);
        // A watcher who was cut off may have missed the end.
        room.WatchersKnowEnd = false;
        if (realm.Server.Chats.Find(roomId) is null) realm.Server.Chats.Open(realm, new(roomId) { Admits = watcher => room.SeatOf(watcher.Id) is null });
        return new { fight_data = room.Setup, es = room.Relay.Watch(session) };
    }

    [Call(On = Service.Fight)]
    static Dictionary<int, int> ReadyProgress(Session session, Realm realm, int roomId, int percent)
    {
        var (room, seat) = SeatIn(session, realm, roomId) ?? throw NoRoom();
        seat.Progress = Math.Clamp(percent, seat.Progress, Seat.Loaded);
        if (seat.Progress == Seat.Loaded) room.Relay.Join(seat.Index, session);
        return room.Seats.ToDictionary(each => each.Id, each => each.Progress);
    }

    /// <summary>Both clients report either hero's death. After the verdict it changes nothing.</summary>
    [Call(On = Service.Fight)]
    static void UserDie(Session session, Realm realm, int roomId, int userId, int deathCount)
    {
        if (SeatIn(session, realm, roomId) is ({ HasStarted: true } room, var seat) && room.SeatOf(userId) is { } dead)
            room.ReportDeath(dead, seat, realm.Server.Duels.Now);
    }

    /// <summary>A client is believed about its own hero, and about a resident's.</summary>
    [Call(On = Service.Fight)]
    static void UpLoad(Session session, Realm realm, int roomId, Hashtable report)
    {
        if (SeatIn(session, realm, roomId) is not var (room, seat)) return;
        if (Arguments.Convert(report["hp"], typeof(float[])) is not float[] { Length: 4 } health
            || IdList.Parse(report["hpstar"] as string ?? "") is not { Length: 2 } stars)
            throw new RefusedException("参数错误:report");
        Note(seat, health[0], health[1]);
        if (seat.Health > 0) seat.SeenFall = null;
        seat.Deeds.Note(report, isWon: health[2] <= 0);
        seat.SkillCoins = report["addcoin"] as int? ?? 0;
        if (room.HasResident) Note(room.Opposite(seat), health[2], health[3]);

        void Note(Seat side, float hp, float maxHp)
        {
            side.StarsLost = Math.Clamp(stars[side.Index], 0, NFRole.Stars);
            side.Health = maxHp > 0 ? Math.Clamp(hp / maxHp, 0, 1) : 0;
        }
    }

    /// <summary>For a client on which a fight still runs that has ended without it. It may have missed the result on its game connection too.</summary>
    static object TellEnd(Session session, Realm realm, int roomId)
    {
        if (realm.Server.Duels.LastResult(session.PlayerId) is not { } result || result.GetVal(NFFight.RoomIdKey, 0) != roomId) throw NoRoom();
        session.Push(realm, "EndFight", new Hashtable(result) { [NFFightSync.BothPresentKey] = false });
        return new { es = Array.Empty<byte[]>() };
    }

    static (Room Room, Seat Seat)? SeatIn(Session session, Realm realm, int roomId) =>
        realm.Server.Duels.Find(roomId) is { IsOver: false } room && room.SeatOfClient(session.PlayerId) is { } seat ? (room, seat) : null;

    static RefusedException NoRoom() => new("战斗已经结束");
}
