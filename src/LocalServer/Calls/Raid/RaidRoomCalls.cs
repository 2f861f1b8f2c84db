/*
 * Passes the raid-room calls on to the server's Raids object and shapes what it holds as rows for
 * the client. A room goes by its owner's id: the same number serves as room id, as owner id and as
 * the key to the owner's person. The calls that change something hand their arguments to Raids and
 * answer with nothing, so the client sees the result through GetBossRoomInfo. Owners and members
 * can be residents or players, and both kinds of row ask Resident.Find before they turn to the
 * realm's players.
 */
namespace Keepfall.LocalServer;

/// <summary>The rooms in which two prepare a raid. Searches begin with "Matching".</summary>
static class RaidRoomCalls
{
    /// <summary>Says whether a room has a password, but not which.</summary>
    [Call]
    static List<object?> GetAllBossRooms(Player player) => player.Realm.Server.Raids.List(player.Realm).Select(room =>
    {
        // Null for an owner who is a player; the hero then comes from that player's Heroes.
        var owner = Resident.Find(room.Id);
        // The limit counts here from 2 up: 0 and 1 both go out as 0, while 2 goes out as 2.
        // GetBossRoomInfo sends it unchanged.
        return new
        {
            id = room.Id,
            name = room.Name,
            role_id = owner?.Hero ?? player.Realm.GetPlayer(room.Id).Get<Heroes>().Played,
            headbox = Person.Find(player.Realm, room.Id)!.Frame,
            is_open = room.IsListed ? 1 : 0,
            memberid = room.Guest ?? 0,
            herolevel = room.Limit > 1 ? room.Limit : 0,
            locked = room.Password.Length > 0 ? 1 : 0,
        };
    }).Fitting();

    /// <summary>Null for a player who is in no room.</summary>
    [Call]
    static object? GetBossRoomInfo(Player player) => player.Realm.Server.Raids.RoomOf(player.Id) is not { } room ? null : new
    {
        id = room.Id,
        ownerid = room.Id,
        is_match = room.IsMatched ? 1 : 0,
        castle = room.Castle,
        isready = room.IsReady ? 1 : 0,
        name = room.Name,
        herolevel = room.Limit,
        password = room.Password,
        users = room.Members.Select(id => MemberRow(player.Realm, id)),
    };

    /// <param name="limit">The entry of the form's list, from 1.</param>
    [Call]
    static void CreateBossRoom(Player player, string name, int limit, string password, int isOpen) =>
        player.Realm.Server.Raids.Create(player, name, limit, password, isOpen == 1);

    /// <summary>
    /// Without a password in the call an empty text goes on to Raids; a room whose own password is
    /// empty shows as not locked in GetAllBossRooms.
    /// </summary>
    [Call]
    static void InBossRoom(Player player, int room, string password = "") => player.Realm.Server.Raids.Join(player, room, password);

    [Call]
    static void InviteBossRoom(Player player, int user) => player.Realm.Server.Raids.Invite(player, user);

    [Call]
    static void AgreeBossRoom(Player player, int inviter) => player.Realm.Server.Raids.Accept(player, inviter);

    [Call]
    static void RefuseBossRoom(Player player, int inviter) => player.Realm.Server.Raids.Reject(player, inviter);

    /// <param name="value">A number or a text, by the action.</param>
    [Call]
    static void RoomUsersAction(Player player, int room, int action, object value) => player.Realm.Server.Raids.Act(player, room, action, $"{value}");

    [Call]
    static void KickBossRoomUser(Player player, int room, int user) => player.Realm.Server.Raids.Kick(player, room, user);

    /// <summary>
    /// The room number isn't passed on: Raids gets the player alone and works out the room from
    /// that.
    /// </summary>
    [Call]
    static void ExitBossRoomUser(Player player, int room) => player.Realm.Server.Raids.Leave(player);

    [Call]
    static void StartBossBattle(Player player, int room) => player.Realm.Server.Raids.Start(player, room);

    /// <summary>
    /// Builds one entry of "users" for GetBossRoomInfo. Heroes are looked up just when there is no
    /// resident, so one of the two is set and the fallback to resident after "??" can't meet null.
    /// </summary>
    static object MemberRow(Realm realm, int id)
    {
        // The id must belong to a known person, since the name, points and frame are read without
        // a check.
        var person = Person.Find(realm, id)!;
        var resident = Resident.Find(id);
        var heroes = resident is null ? realm.GetPlayer(id).Get<Heroes>() : null;
        return new
        {
            userid = id, name = person.Name, weiwang = person.Points, level = heroes?.Grade ?? resident!.Grade, role_id = heroes?.Played ?? resident!.Hero,
            headbox = person.Frame,
        };
    }
}
