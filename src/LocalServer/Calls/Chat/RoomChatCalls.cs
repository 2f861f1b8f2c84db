namespace Keepfall.LocalServer;

/// <summary>The chat in the rooms that modes open.</summary>
static class RoomChatCalls
{
    [Call]
    static IEnumerable<object> GetAllChatRooms(Player player) =>
        player.Realm.Server.Chats.Opened.Where(room => room.Admits(player)).Select(room => ChatCalls.Listed(room, player.Realm.Server.Chats));

    /// <summary>Answers with the latest lines.</summary>
    [Call(On = Service.Chat)]
    static IEnumerable<object> InChatRoom(Session session, Player player, int room)
    {
        var found = player.Realm.Server.Chats.Find(room);
        Refuse.Unless(found?.Admits(player) == true, "没有这个房间");
        found.Enter(player, session);
        return found.Log(player.Realm).Read().Select(line => line.ToClient());
    }

    [Call("chat", On = Service.Chat)]
    static void Chat(Session session, Player player, int room, string text) => ChatCalls.RoomOf(session, room).Say(player, text);

    [Call(On = Service.Chat)]
    static void OutRoom(Session session, Player player, int zone, int room)
    {
        if (session.ChatRoom is not { } joined || joined.Id != room || !joined.Has(session)) return;
        joined.Quit?.Invoke(player);
        player.Realm.AfterCommit(() => joined.Leave(session));
    }

    /// <summary>The player has gone elsewhere, which his room would notice only seconds later. What he holds there he keeps for a while.</summary>
    [Call]
    static void LeftRoom(Player player, int room) => player.Realm.AfterCommit(() => player.Realm.Server.Chats.Find(room)?.Leave(player.Id));
}
