/*
 * Answers the client's calls about arenas: the list of a zone, the arena a player holds, the full
 * view of one arena and the actions in it. The view and the actions run on the chat service and go
 * through Enter, which checks the room and wakes the arena before its state is used. The zone list
 * needs no room; it opens missing ones and reads each state as of now.
 */
namespace Keepfall.LocalServer;

/// <summary>The arenas. What happens in one goes over the connection to its room's chat, for whoever is in it.</summary>
static class ArenaCalls
{
    const int TakePart = 1, Bet = 2, RedPacket = 3, Rename = 5;

    const int AsMaster = 1, AsChallenger = 2;

    [Call]
    static object GetArenaZone(Realm realm, int zone)
    {
        // Made into a list because it is gone through several times: for the count, for the
        // missing rooms and for the reply.
        var arenas = realm.Server.Arenas.In(zone).ToList();
        Refuse.If(arenas.Count == 0, "没有这个擂台", Arena.Refused);
        foreach (var arena in arenas.Where(arena => realm.Server.Chats.Find(arena.Id) is null)) realm.Server.Chats.Open(realm, arena.Chat);
        return new { zoneid = zone, data = arenas.Select(arena => Summary(realm, arena)) };
    }

    /// <summary>The arena that the player holds. A client that has just started goes back there.</summary>
    [Call]
    static object? GetCurrenArena(Player player)
    {
        // Being placed in an arena isn't enough: a player who isn't its master gets null as well.
        if (player.Realm.Server.Arenas.PlaceOf(player.Id) is not { } arena || arena.State!.Master?.Id != player.Id) return null;
        // The address is turned into a table first, so that the "is_leizhu" mark can be added to
        // it.
        var way = (Hashtable)Message.ValueOf(arena.Address)!;
        way["is_leizhu"] = 1;
        return way;
    }

    /// <summary>
    /// The user count is the chat's own count plus its residents. Times that aren't set go out as
    /// 0, and "startfight" is 1 while the state has a fight time.
    /// </summary>
    [Call(On = Service.Chat)]
    static object GetArenaData(Session session, Player player, int zone, int id)
    {
        var (realm, arena) = (player.Realm, Enter(session, player, zone, id));
        var state = arena.State!;
        return new
        {
            zoneid = zone,
            arenaid = id,
            arenaname = state.Name,
            reward = state.RewardIn(arena.Zone),
            startfight = state.Fight is null ? 0 : 1,
            usercount = arena.Chat.Count + arena.Chat.Residents().Count(),
            redpacket = state.RedPacket,
            readytime = Seconds(state.Ready),
            keeptime = Seconds(state.Kept),
            fighttime = Seconds(state.Fight),
            fightendtime = Seconds(state.FightEnd),
            winscount = state.Defended,
            masterbet = state.Bets.On(master: true),
            challengerbet = state.Bets.On(master: false),
            users = Users(realm, state),
        };
    }

    /// <param name="argument">What the player does in the fight, on whom he bets, or the new name.</param>
    [Call(On = Service.Chat)]
    static void ArenaAction(Session session, Player player, int zone, int id, int action, object? argument = null)
    {
        var arena = Enter(session, player, zone, id);
        // The argument is matched by type and value, so the numbers must arrive as int. Action 2
        // with 1 bets on the master and with 2 on the challenger; with 3 or null it ends in the
        // refusal. Only the red packet takes any argument.
        switch (action, argument)
        {
            case (TakePart, AsMaster):
                arena.Take(player);
                break;
            case (TakePart, AsChallenger):
                arena.Challenge(player);
                break;
            case (Bet, AsMaster or AsChallenger):
                arena.Bet(player, onMaster: argument is AsMaster);
                break;
            case (RedPacket, _):
                arena.ShareRedPacket(player);
                break;
            case (Rename, string name):
                arena.Rename(player, name);
                break;
            default:
                throw new RefusedException("参数错误:action", Arena.Refused);
        }
    }

    /// <summary>The arena whose room the player is in.</summary>
    static Arena Enter(Session session, Player player, int zone, int id)
    {
        // The room itself isn't used. The call comes first so that, if it throws, the arena is
        // neither looked up nor woken.
        ChatCalls.RoomOf(session, id);
        var arena = player.Realm.Server.Arenas.Find(zone, id);
        arena.Wake(player.Realm);
        return arena;
    }

    static object Summary(Realm realm, Arena arena)
    {
        // The list doesn't wake the arenas; it asks each for its state at this moment instead.
        var state = arena.StateAt(realm.Now);
        return new
        {
            arenaid = arena.Id,
            arenaname = state.Name,
            reward = state.RewardIn(arena.Zone),
            host = "",
            port = realm.Server.Chats.Port,
            keeptime = Seconds(state.Kept),
            startfight = state.Fight is null ? 0 : 1,
            users = Users(realm, state),
        };
    }

    /// <summary>The master first.</summary>
    static IEnumerable<object> Users(Realm realm, ArenaState state) =>
        new[] { state.Master, state.Challenger }.OfType<ArenaFighter>().Select(fighter => fighter.ToClient(realm));

    static long Seconds(DateTimeOffset? time) => time?.ToUnixTimeSeconds() ?? 0;
}
