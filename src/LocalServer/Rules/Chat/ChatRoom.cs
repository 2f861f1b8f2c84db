using System.Collections.Concurrent;
using System.Diagnostics;

namespace Keepfall.LocalServer;

/// <summary>A room in which players talk, and who is in it. Safe from any thread.</summary>
/// <param name="isWorld">One of the world chat's rooms, which tells nobody who enters and leaves.</param>
public sealed class ChatRoom(int id, bool isWorld = false)
{
    /// <summary>Whoever sends no heartbeat for so long has left.</summary>
    static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(90);

    /// <summary>The author of lines from the room itself.</summary>
    const int Itself = -2;

    static readonly Limit worldPace = new(1, TimeSpan.FromSeconds(4), ChatLog.TooFast);

    /// <summary>Of all players of an address together, who could otherwise bury what the others say.</summary>
    static readonly Limit paceOfAddress = new(20, TimeSpan.FromMinutes(1), ChatLog.TooFast);

    /// <summary>For all that a player does in a chat room, an arena or a raid room and that the others there are shown, but for what he says.</summary>
    internal static readonly Limit Stir = new(20, TimeSpan.FromMinutes(1));

    /// <summary>By player. The time is that of the last heartbeat.</summary>
    readonly ConcurrentDictionary<int, (Session Session, long Heard)> people = [];

    public int Id => id;

    /// <summary>Who may enter. Everybody, unless the mode that opens the room says otherwise.</summary>
    public Func<Player, bool> Admits { get; init; } = static _ => true;

    /// <summary>Adds what the mode tells a player about himself in this room.</summary>
    public Action<Player, Hashtable>? Describe { get; init; }

    /// <summary>Who seems to sit in the room too. They never talk.</summary>
    public Func<IEnumerable<Resident>> Residents { get; init; } = static () => [];

    /// <summary>Called when a player leaves by his own choice, not when his connection is lost.</summary>
    public Action<Player>? Quit { get; init; }

    public int Count => people.Count;

    public IEnumerable<int> People => people.Keys;

    public ChatLog Log(Realm realm) => new(realm, (isWorld ? "world " : "room ") + id);

    /// <summary>Adds a line and sends it to everybody in the room.</summary>
    public void Say(Player author, string text)
    {
        author.Limit(isWorld ? worldPace : ChatLog.Pace);
        author.LimitAddress(paceOfAddress);
        var line = Log(author.Realm).Write(author, text);
        Push(author.Realm, isWorld ? "NoticeChatMsg" : "NoticeAllChatUsers", line.ToClient());
    }

    public bool Holds(int player) => people.ContainsKey(player);

    /// <summary>Shows one of the people a line from the room itself, once the transaction is committed.</summary>
    public void Tell(Realm realm, int player, string text)
    {
        if (people.TryGetValue(player, out var place))
            place.Session.Push(realm, "NoticeAllChatUsers", new { user_info = new { user_id = Itself }, chat = text });
    }

    /// <summary>Calls a method of everybody's client, once the transaction is committed.</summary>
    public void Push(Realm realm, string method, object value)
    {
        var message = Message.Write(method, 0, [value]);
        realm.AfterCommit(() => Send(message));
    }

    internal bool Has(Session session) => people.TryGetValue(session.PlayerId, out var place) && place.Session == session;

    /// <summary>Takes the player in, once the transaction is committed. He leaves any other room of the same chat, also on an earlier connection.</summary>
    internal void Enter(Player player, Session session)
    {
        if (Has(session)) return;
        if (!isWorld)
        {
            player.Limit(Stir);
            Push(player.Realm, "InOutChatRoom", new { type = 1, user_info = ChatLine.Sender(player) });
        }
        player.Realm.AfterCommit(() =>
        {
            var chats = player.Realm.Server.Chats;
            foreach (var other in isWorld ? chats.World : chats.Opened)
                if (other != this) other.Leave(player.Id);
            people[player.Id] = (session, Stopwatch.GetTimestamp());
            session.ChatRoom = this;
        });
    }

    internal void Leave(Session session)
    {
        if (Has(session)) Leave(session.PlayerId);
    }

    internal void Leave(int player)
    {
        if (people.TryRemove(player, out _) && !isWorld) Send(Message.Write("InOutChatRoom", 0, [new { type = 0, user_id = player }]));
    }

    /// <summary>Notes a heartbeat, and shows out who has sent none for too long.</summary>
    internal void Beat(Session session)
    {
        if (Has(session)) people[session.PlayerId] = (session, Stopwatch.GetTimestamp());
        foreach (var (other, heard) in people.Values)
            if (Stopwatch.GetElapsedTime(heard) > longestSilence) Leave(other);
    }

    internal void Empty() => people.Clear();

    void Send(byte[] message)
    {
        foreach (var (_, (session, _)) in people) session.Send(message);
    }
}
