using System.Collections.Concurrent;

namespace Keepfall.LocalServer;

/// <summary>The rooms of both chat servers: those of the world, and those that modes open for as long as they need them.</summary>
public sealed class ChatHall
{
    const int WorldRooms = 3;

    readonly ConcurrentDictionary<int, ChatRoom> opened = [];

    /// <summary>The fight server's, which both chats share.</summary>
    public int Port { get; set; }

    public IReadOnlyList<ChatRoom> World { get; } = [.. Enumerable.Range(1, WorldRooms).Select(static id => new ChatRoom(id, isWorld: true))];

    public IEnumerable<ChatRoom> Opened => opened.Values;

    public ChatRoom? Find(int id) => opened.GetValueOrDefault(id);

    /// <summary>Opens a room, which begins without lines, in place of any other of its id.</summary>
    public void Open(Realm realm, ChatRoom room)
    {
        room.Log(realm).Clear();
        realm.AfterCommit(() => opened[room.Id] = room);
    }

    public void Close(Realm realm, ChatRoom room)
    {
        room.Log(realm).Clear();
        realm.AfterCommit(() =>
        {
            opened.TryRemove(KeyValuePair.Create(room.Id, room));
            room.Empty();
        });
    }
}
