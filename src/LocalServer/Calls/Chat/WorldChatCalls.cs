/*
 * Lists the world chat's rooms, lets connections into them and passes on what is said there.
 * InSysChatRoom has to come first: GetUserChatRoom and UserChat take the room from the session
 * through ChatCalls.RoomOf, which refuses a connection that isn't in the room it names.
 */
namespace Keepfall.LocalServer;

static class WorldChatCalls
{
    /// <summary>The rooms. There is one zone.</summary>
    [Call]
    static IEnumerable<object> GetAllChatRoom(Realm realm, int zone) => realm.Server.Chats.World.Select(room => ChatCalls.Listed(room, realm.Server.Chats));

    [Call(On = Service.Chat)]
    static void InSysChatRoom(Session session, Player player, int zone, int room) => Find(player.Realm, room).Enter(player, session);

    /// <summary>A room with its latest lines; nothing without arguments, as the client asks on the game connection.</summary>
    [Call(On = Service.Chat | Service.Game)]
    static object GetUserChatRoom(Session session, Realm realm, int zone = 0, int room = 0)
    {
        if (room == 0) return new Hashtable();
        var joined = ChatCalls.RoomOf(session, room);
        return new { room_id = room, usercount = joined.Count, message_tbs = joined.Log(realm).Read().Select(line => line.ToClient()) };
    }

    [Call(On = Service.Chat)]
    static void UserChat(Session session, Player player, int room, string text) => ChatCalls.RoomOf(session, room).Say(player, text);

    /// <summary>
    /// Searches World alone, so an id that GetAllChatRoom doesn't list ends in a refusal and
    /// InSysChatRoom never gets a null room.
    /// </summary>
    static ChatRoom Find(Realm realm, int id) => realm.Server.Chats.World.FirstOrDefault(room => room.Id == id) ?? throw new RefusedException("没有这个房间");
}
