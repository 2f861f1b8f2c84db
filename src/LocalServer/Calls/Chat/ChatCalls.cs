namespace Keepfall.LocalServer;

/// <summary>What the clients of both chat servers have in common: the login, and who is in the room.</summary>
static class ChatCalls
{
    [Call(Anonymous = true, On = Service.Chat)]
    static void MLoginChat(Session session, Realm realm, int userId, string secret) => session.Enter(realm, Service.Chat, userId, secret);

    [Call("HeartSysChat", "HeartChat", On = Service.Chat)]
    static void Heart(Session session, int room) => RoomOf(session, room).Beat(session);

    [Call(On = Service.Chat)]
    static IEnumerable<object> GetAllChatUsers(Session session, Realm realm, int room)
    {
        var joined = RoomOf(session, room);
        return [.. joined.People.Select(id => ChatLine.Sender(realm.GetPlayer(id))),
            .. joined.Residents().Select(each => ChatLine.Sender(Person.Of(each, realm.Today)))];
    }

    /// <summary>The player's own record in the room.</summary>
    [Call(On = Service.Chat)]
    static Hashtable GetUserChatUsers(Session session, Player player, int room)
    {
        var record = (Hashtable)Message.ValueOf(ChatLine.Sender(player))!;
        RoomOf(session, room).Describe?.Invoke(player, record);
        return record;
    }

    /// <summary>The room that the connection is in, which must have this id.</summary>
    public static ChatRoom RoomOf(Session session, int id) =>
        session.ChatRoom is { } room && room.Id == id && room.Has(session) ? room : throw new RefusedException("你不在这个房间里");

    /// <summary>A room in the lists of both chats. The empty host stands for the game server's own, under whatever name the client knows it.</summary>
    public static object Listed(ChatRoom room, ChatHall hall) =>
        new { host = "", port = hall.Port, room_id = room.Id, usercount = room.Count, count = room.Count };
}
