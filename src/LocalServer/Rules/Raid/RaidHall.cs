/*
 * Brings two fighters together for a raid on the day's beast and follows them until the fight is
 * settled. They meet through an open room, an invitation or a search, and a resident fills in when
 * no person does. Calls from clients change the collections directly, while Advance does what time
 * brings: it ends fights, matches searchers, lets residents act and closes rooms. Both ways lead
 * to Begin, which opens a duel and adds a RaidFight that is kept until its results are in. Checks
 * come before changes, because a refusal doesn't undo what memory already holds.
 */
namespace Keepfall.LocalServer;

/// <summary>
/// The raid's rooms, searches, invitations and fights. They live in memory and on the duel clock. Use it inside a transaction.
/// </summary>
public sealed class RaidHall(GameServer server)
{
    internal const string NoFight = "没有进行中的首领战", NoRoom = "房间已经不在了";

    /// <summary>Seconds between two looks at the rooms.</summary>
    const double TickLength = .5;

    /// <summary>Seconds from a match to its fight.</summary>
    const int MatchedWait = 5;

    /// <summary>Seconds after which a resident joins an open room, is ready, starts, and accepts an invitation.</summary>
    const double JoinsAfter = 20, ReadyAfter = 2, StartsAfter = 3, AcceptsAfter = 2;

    /// <summary>Seconds for which no resident comes after the owner has sent one away, and for which an invitation stands.</summary>
    const double KickPause = 60, InvitationLife = 60;

    /// <summary>Seconds without a connection after which a member has left.</summary>
    const double LongestAbsence = 60;

    const int NearestResidents = 8, ResidentRooms = 3;

    static readonly Limit invitations = new(30, TimeSpan.FromDays(1), "今天的首领战邀请太多了");

    /// <summary>By owner.</summary>
    readonly Dictionary<int, RaidRoom> rooms = [];

    /// <summary>By player: since when, and when he was last here.</summary>
    readonly Dictionary<int, (double Since, double Seen)> searches = [];

    /// <summary>By the two: when it was sent.</summary>
    readonly Dictionary<(int From, int To), double> invited = [];

    /// <summary>
    /// Oldest first, which FightOf relies on: a fight may still be listed when its player begins
    /// another, and the newest is the one he reports.
    /// </summary>
    readonly List<RaidFight> fights = [];

    double lastTick;

    /// <summary>
    /// Seconds of the duel clock, by which the waits here are measured; the raid's opening hours go
    /// by the realm's time instead.
    /// </summary>
    internal double Now => server.Duels.Now;

    internal RaidRoom? RoomOf(int id) => rooms.Values.FirstOrDefault(room => room.Members.Contains(id));

    /// <summary>His room, while its raid is about to begin.</summary>
    internal RaidRoom? ClaimOn(int player) => RoomOf(player) is { Guest: not null, IsReady: true, Fight: null } room ? room : null;

    /// <summary>The fights that can still cost him a try.</summary>
    internal int CountOpen(int player) => fights.Count(fight => fight.MayCharge(player));

    /// <summary>The fight whose result the player hasn't reported yet.</summary>
    internal RaidFight FightOf(int player) => fights.FindLast(fight => fight.Has(player)) ?? throw new RefusedException(NoFight);

    /// <summary>
    /// Each fight and each room has a step of its own, so that trouble with one doesn't stop the
    /// others; the last argument gives up only what that step had in hand.
    /// </summary>
    internal void Advance(double now)
    {
        if (rooms.Count + searches.Count + invited.Count + fights.Count == 0 || now - lastTick < TickLength) return;
        lastTick = now;
        // Copies, as the steps take fights and rooms out of the collections. A room may be gone by
        // the time its step comes, which Tick checks.
        var (running, open) = server.Transact(_ => (fights.ToArray(), rooms.Values.ToArray()));
        foreach (var fight in running) server.Duels.Step("a raid", fight.Tick, () => server.Duels.MakeVoid(fight.Room));
        foreach (var room in open) server.Duels.Step($"raid room {room.Id}, which is closed now", realm => Tick(realm, room), () => rooms.Remove(room.Id));
        server.Duels.Step("searches for raids, which end now", Tick, () =>
        {
            searches.Clear();
            invited.Clear();
        });
    }

    /// <summary>People's rooms, and after them those of residents, which change each hour.</summary>
    internal IEnumerable<RaidRoom> List(Realm realm)
    {
        var open = rooms.Values.Where(static room => room is { IsListed: true, IsFighting: false }).ToList();
        // Seeded with day and hour, the shuffle gives everybody the same order for an hour. A host
        // who already has a room is passed over, and the next one moves up.
        var hosts = new SplitMix64(realm.Today.DayNumber, realm.Now.Hour).Shuffled(Resident.All).Where(host => RoomOf(host.Id) is null);
        // False sorts before true, so people's rooms come first. The residents' rooms are made
        // anew for each listing and aren't in rooms until somebody joins one.
        return open.OrderBy(static room => Resident.Find(room.Id) is not null).Concat(hosts.Take(ResidentRooms).Select(RoomOf));
    }

    internal RaidRoom Create(Player player, string name, int limit, string password, bool isListed)
    {
        RequireFree(player);
        // The form's first entry is no limit, and the others stand one below the grade that they name.
        var room = new RaidRoom(player.Id, RaidRoom.CheckedName(name), Math.Max(0, RaidRoom.CheckedLimit(limit) - 1), RaidRoom.CheckedPassword(password),
            isListed, isMatched: false, Now);
        // Comes after the checks above, so that a refused name or password doesn't cost the player
        // the room he has.
        Leave(player);
        return rooms[player.Id] = room;
    }

    internal void Join(Player player, int id, string password)
    {
        RequireFree(player);
        // An id that isn't in rooms may be a resident's room from the list, which is found only
        // while its host is among those of the hour.
        var room = rooms.GetValueOrDefault(id) ?? (List(player.Realm).FirstOrDefault(listed => listed.Id == id) ?? throw new RefusedException(NoRoom));
        Refuse.Unless(room.IsListed, "房间不允许加入");
        Refuse.If(room.Guest is not null || room.IsFighting || id == player.Id, "房间已满");
        Refuse.If(player.Get<Heroes>().Grade < room.Limit, "等级不满足");
        Refuse.Unless(password == room.Password, "密码错误");
        player.Limit(ChatRoom.Stir);
        Leave(player);
        rooms[id] = room;
        Enter(player.Realm, room, player.Id, "in_world_boss");
    }

    internal void Invite(Player player, int id)
    {
        var room = RequireRoom(player, player.Id);
        Refuse.If(room.Guest is not null, "房间已满，无法邀请");
        Refuse.Unless(
            player.Get<Friends>().All.Contains(id) || player.Get<GuildMembership>().Guild?.Members.Exists(member => member.Id == id) == true, "只能邀请好友或公国成员");
        if (Resident.Find(id) is null)
        {
            var other = player.Realm.GetPlayer(id);
            Refuse.Unless(other.IsOnline, "离线玩家不可邀请");
            Refuse.If(other.Presence == Presence.Busy || RoomOf(id) is { Guest: not null }, "对方正在战斗中，请稍后邀请");
            player.Limit(invitations);
            // If the other one blocks the player, only the message is withheld. The invitation is
            // still noted, and Accept refuses it.
            if (!Friends.Blocks(player.Realm, id, player.Id)) other.Push("invite_world_boss", new Hashtable { ["userid"] = player.Id, ["name"] = player.Name });
        }
        invited[(player.Id, id)] = Now;
    }

    internal void Accept(Player player, int from)
    {
        // The invitation stands in for the listing, the grade limit and the password, none of
        // which is asked here.
        Refuse.Unless(invited.ContainsKey((from, player.Id)) && !Friends.Blocks(player.Realm, player.Id, from), "邀请已经失效");
        var room = rooms.GetValueOrDefault(from) ?? throw new RefusedException(NoRoom);
        Refuse.If(room.Guest is not null, "房间已满");
        RequireFree(player);
        Leave(player);
        Enter(player.Realm, room, player.Id, "agree_world_boss");
    }

    /// <summary>The room no longer waits for him, so that a resident can come.</summary>
    internal void Reject(Player player, int from)
    {
        if (!invited.Remove((from, player.Id))) return;
        if (rooms.GetValueOrDefault(from) is { Guest: null } room) room.Empty(Now);
        player.Realm.FindPlayer(from)?.Push("refuse_world_boss");
    }

    /// <summary>A change of the room by one of its members.</summary>
    /// <param name="action">1 castle, 2 ready, 4 name, 5 limit, 6 password.</param>
    internal void Act(Player player, int id, int action, string value)
    {
        var room = RequireRoom(player, id);
        // The fight has begun while the change was on its way.
        if (room.IsFighting) return;
        // True for the owner with anything but 2, and for the guest with 2 alone. The owner
        // sending 2 gives true != true, which is refused.
        Refuse.Unless(player.Id == room.Id != (action == 2), action == 2 ? "只有队友可以准备" : "只有房主可以修改");
        player.Limit(ChatRoom.Stir);
        switch (action)
        {
            case 1: room.Choose(NumberIn(value)); break;
            case 2:
                var isReady = NumberIn(value) == 1;
                if (isReady) RequireFit(player);
                room.SetReady(isReady, Now);
                break;
            case 4: room.Rename(value); break;
            case 5: room.Restrict(NumberIn(value)); break;
            case 6: room.Lock(value); break;
            default: throw new RefusedException("没有这个操作");
        }
        TellChange(player.Realm, room, player.Id, action, value);
    }

    internal void Kick(Player player, int id, int guest)
    {
        var room = RequireRoom(player, id);
        // Naming the guest keeps a late click from sending away somebody who has come since.
        Refuse.Unless(player.Id == room.Id && room.Guest == guest && !room.IsMatched, "只有房主可以移除队员");
        // Tick lets a resident in 20 seconds after the room's last change, so a change dated 60 -
        // 20 = 40 seconds ahead keeps residents out for 60.
        room.Empty(Now + KickPause - JoinsAfter);
        player.Realm.FindPlayer(guest)?.Push("kick_boss_room_user");
    }

    internal void Leave(Player player)
    {
        if (RoomOf(player.Id) is { } room) Leave(player.Realm, room, player.Id);
    }

    internal void Start(Player player, int id)
    {
        var room = RequireRoom(player, id);
        Refuse.Unless(player.Id == room.Id, "只有房主可以开始");
        Refuse.If(room.Guest is null, "请等待其他玩家加入");
        Refuse.Unless(room.IsReady, "请等待队友准备");
        // Checked again for both, because either may have used up his tries or begun a duel since
        // the guest got ready.
        foreach (var member in room.Members)
            if (player.Realm.FindPlayer(member) is { } person) RequireFit(person);
        Begin(player.Realm, room);
    }

    internal void Search(Player player)
    {
        RequireFree(player);
        Leave(player);
        searches[player.Id] = (Now, Now);
    }

    /// <summary>Clients also send it right after a match.</summary>
    internal void EndSearch(int player) => searches.Remove(player);

    /// <summary>Tells the other one that a member has another hero or grade.</summary>
    internal void Refresh(Player player, string push)
    {
        if (RoomOf(player.Id) is not { Guest: not null } room) return;
        player.Limit(ChatRoom.Stir);
        Tell(player.Realm, room, player.Id, push);
    }

    static int NumberIn(string value) => int.TryParse(value, out var number) ? number : throw new RefusedException("参数错误");

    /// <summary>
    /// Pass 0 as the exception to tell everybody. Members whom FindPlayer doesn't return are
    /// skipped.
    /// </summary>
    static void Tell(Realm realm, RaidRoom room, int except, string push, params object?[] values)
    {
        foreach (var member in room.Members)
            if (member != except) realm.FindPlayer(member)?.Push(push, values);
    }

    static void TellChange(Realm realm, RaidRoom room, int by, int action, string value) =>
        Tell(realm, room, by, "ChangeBossRoomData", new Hashtable { ["action_id"] = action, ["action_data"] = value });

    RaidRoom RoomOf(Resident host) => new(host.Id, $"{host.Name}的房间", 0, "", isListed: true, isMatched: false, Now);

    RaidRoom RequireRoom(Player player, int id) => RoomOf(player.Id) is { } room && room.Id == id ? room : throw new RefusedException(NoRoom);

    /// <summary>Whoever still waits for a partner in his room may leave it for another.</summary>
    void RequireFree(Player player)
    {
        RequireFit(player);
        Refuse.If(RoomOf(player.Id) is { Guest: not null }, "你已经在一个房间里");
    }

    /// <summary>
    /// His own room is passed along because a ready room is itself a claim on its members, see
    /// ClaimOn, and would otherwise stand in the way of its own start.
    /// </summary>
    void RequireFit(Player player)
    {
        player.Get<RaidTries>().Require();
        server.Duels.NoShows.Check(player.Id, Now);
        Refuse.If(server.Duels.IsBusy(player.Id, by: RoomOf(player.Id)), "正在战斗中");
    }

    void Enter(Realm realm, RaidRoom room, int guest, string push)
    {
        room.Enter(guest, Now);
        searches.Remove(guest);
        // Drops the guest's other invitations and those to this room, whose seat is taken. What he
        // has sent himself goes in Tick, once his old room is gone.
        foreach (var pair in invited.Keys.Where(pair => pair.To == guest || pair.From == room.Id).ToArray()) invited.Remove(pair);
        Tell(realm, room, guest, push);
    }

    void Leave(Realm realm, RaidRoom room, int member)
    {
        Tell(realm, room, member, "exit_boss_room_user");
        // A room goes with its owner, a matched one with either member, and a resident's with its
        // guest. Only a person's own room stays open and waits anew.
        if (member == room.Id || room.IsMatched || Resident.Find(room.Id) is not null) rooms.Remove(room.Id);
        else room.Empty(Now);
    }

    void Begin(Realm realm, RaidRoom room)
    {
        int[] members = [.. room.Members];
        // Find gives 0 if nobody is engaged. Otherwise that member leaves instead of the fight
        // starting, and the other one is told.
        if (Array.Find(members, member => server.Duels.IsEngaged(member, by: room)) is not 0 and var engaged)
        {
            Leave(realm, room, engaged);
            return;
        }
        // 0 if both are people. Members 42 and 7, with 7 a resident, give resident 7, first 42 and
        // second 7, whichever of them owns the room. One member must be a person.
        var resident = Array.Find(members, static member => Resident.Find(member) is not null);
        // The client of a person is on the left.
        var first = realm.GetPlayer(Array.Find(members, member => member != resident));
        var second = members.First(member => member != first.Id);
        var castle = Tables.Get("doublecooperationpve_castle_conf").ElementAt(room.Castle - 1).Id;
        var fight = new RaidFight(this, RaidDay.At(realm.Now), castle, members, resident);
        var right = resident != 0 ? Contender.Of(Resident.Find(resident)!, first) : Contender.Of(realm.GetPlayer(second));
        var duel = fight.Room = server.Duels.Open(realm, fight, Contender.Of(first), right, by: room);
        // If the transaction fails, the room must not believe that its fight has begun.
        realm.AfterCommit(() =>
        {
            room.Fight = fight;
            fights.Add(fight);
        });
        foreach (var seat in duel.People) realm.GetPlayer(seat.Id).Push("notice_user_fight", server.Duels.AddressOf(duel, seat.Id));
    }

    void Tick(Realm realm)
    {
        // Each is taken out before Forget charges those who stayed away, so a failure there isn't
        // repeated at the next tick.
        foreach (var fight in fights.Where(fight => fight.IsOver(Now)).ToArray())
        {
            fights.Remove(fight);
            fight.Forget(realm);
        }
        // Match may take out two searches at once: if 1 is paired with 2, the copy still holds 2,
        // which is then skipped.
        foreach (var (player, (since, seen)) in searches.ToArray())
            if (searches.ContainsKey(player)) Match(realm, player, since, seen);
        foreach (var ((from, to), sent) in invited.ToArray())
        {
            if (Now - sent > InvitationLife || !rooms.TryGetValue(from, out var room)) invited.Remove((from, to));
            else if (Resident.Find(to) is not null && Now - sent > AcceptsAfter && room.Guest is null) Enter(realm, room, to, "agree_world_boss");
        }
    }

    void Tick(Realm realm, RaidRoom room)
    {
        // Closed meanwhile.
        if (rooms.GetValueOrDefault(room.Id) != room) return;
        // Residents count as present. For a person the time stands still while he is offline, and
        // the test for a long absence below measures from it.
        foreach (var member in room.Members)
            if (Resident.Find(member) is not null || realm.FindPlayer(member) is { IsOnline: true }) room.Seen[member] = Now;
        if (room.IsFighting) return;
        if (room.Fight is not null)
        {
            // The fight has just ended. The guest must get ready again before another, and a
            // matched room has done its work.
            room.Fight = null;
            room.SetReady(false, Now);
            if (room.IsMatched) rooms.Remove(room.Id);
        }
        else if (!RaidDay.At(realm.Now).IsOpen(realm.Now))
        {
            // A room with a running fight doesn't get this far, so a fight begun in time can be
            // finished after closing.
            Tell(realm, room, except: 0, "exit_boss_room_user");
            rooms.Remove(room.Id);
        }
        else if (Array.Find([.. room.Members], member => Now - room.Seen[member] > LongestAbsence) is not 0 and var gone) Leave(realm, room, gone);
        else if (room.IsMatched)
        {
            if (Now - room.Changed >= MatchedWait) Begin(realm, room);
        }
        else if (room.Guest is not { } guest)
        {
            // An open invitation keeps the seat from residents until it is accepted, refused or 60
            // seconds old. An unlisted room gets no resident unasked.
            var awaitsFriend = invited.Keys.Any(pair => pair.From == room.Id);
            if (room.IsListed && Now - room.Changed >= JoinsAfter && !awaitsFriend) Enter(realm, room, Partner(realm.GetPlayer(room.Id)).Id, "in_world_boss");
        }
        else if (!room.IsReady)
        {
            if (Resident.Find(guest) is null || Now - room.Changed < ReadyAfter) return;
            room.SetReady(true, Now);
            TellChange(realm, room, guest, 2, "1");
        }
        else if (Resident.Find(room.Id) is not null && Now - room.Changed >= StartsAfter) Begin(realm, room);
    }

    void Match(Realm realm, int id, double since, double seen)
    {
        if (realm.FindPlayer(id) is not { } player || Now - seen > LongestAbsence || server.Duels.IsBusy(id) || RoomOf(id) is not null)
        {
            searches.Remove(id);
            return;
        }
        // A client that reconnects goes on waiting.
        if (!player.IsOnline) return;
        searches[id] = (since, Now);
        // The first other searcher who is online and free, with no block either way, or 0. Only
        // with 0 does the length of the wait matter, and then a resident takes the place.
        var other = searches.Keys.FirstOrDefault(each => each != id && realm.GetPlayer(each).IsOnline && !server.Duels.IsBusy(each)
            && !Friends.Blocks(realm, each, id) && !Friends.Blocks(realm, id, each));
        if (other == 0 && Now - since < Matchmaker.ExpectedWait(realm)) return;
        var partner = other != 0 ? other : Partner(player).Id;
        var room = rooms[id] = new(id, player.Name, 0, "", isListed: false, isMatched: true, Now);
        room.Enter(partner, Now);
        searches.Remove(id);
        searches.Remove(other);
        Tell(realm, room, except: 0, "notice_match_success", new Hashtable { ["wait_time"] = MatchedWait });
    }

    /// <summary>A resident near the player in points who isn't raiding with somebody else.</summary>
    Resident Partner(Player player)
    {
        var points = player.Get<Standing>().Points;
        // Sorted by distance in points, then drawn at random from the 8 nearest. For a player with
        // 1000 points, a resident with 990 is 10 away and comes before one with 1020, who is 20
        // away.
        var near = Resident.All.Where(each => RoomOf(each.Id) is null).OrderBy(each => Math.Abs(each.PointsOn(player.Today) - points)).Take(NearestResidents)
            .ToArray();
        return near[player.Chance.Next(near.Length)];
    }
}
