using System.Collections;

namespace Keepfall.Game;

/// <summary>The client of the chat of rooms. It knows who is in the room.</summary>
[Placeholder("chat")]
public sealed class TServer : ChatClient<TServer, TServer.TalkMessage>
{
    const int Newcomer = 1, Leaver = 0;

    /// <summary>The sender's id in messages from the room itself. Players have positive ids.</summary>
    const int RoomItself = -2;

    const int EnteredText = 20, LeftText = 21;

    /// <summary>Raised when somebody has entered or left.</summary>
    public event QelEvent? OnUserOutIn;

    /// <summary>Who is in the room.</summary>
    public Dictionary<int, TalkUser> allTalkUsers { get; } = [];

    public void ReceiveRoomUserChange(Hashtable change)
    {
        switch (change.GetVal("type", -1))
        {
            case Newcomer:
                var user = new TalkUser(change.GetVal<Hashtable>("user_info"));
                allTalkUsers[user.id] = user;
                Say(EnteredText, user);
                break;
            case Leaver:
                if (allTalkUsers.Remove(change.GetVal("user_id", 0), out var gone)) Say(LeftText, gone);
                break;
            default:
                return;
        }
        OnUserOutIn?.Invoke();
    }

    protected override TalkMessage Read(Hashtable sender, string text, DateTime time)
    {
        var user = new TalkUser(sender, allTalkUsers.GetValueOrDefault(sender.GetVal("user_id", 0)));
        if (allTalkUsers.ContainsKey(user.id)) allTalkUsers[user.id] = user;
        return new(user, text, time);
    }

    void Say(int text, TalkUser user) => ReceiveChat(new Hashtable
    {
        ["user_info"] = new Hashtable { ["user_id"] = RoomItself },
        ["chat"] = Language.Get(text).QelFormat(user.name),
    }, mustCallBack: true);

    public sealed record TalkMessage(TalkUser talkUser, string talkMsg, DateTime receiveTime);

    /// <summary>Somebody in the room. What the server's record leaves out is taken over from the one known before.</summary>
    public sealed class TalkUser(Hashtable? row, TalkUser? known = null)
    {
        public readonly int id = row.GetVal("user_id", 0);
        public readonly string name = row.GetVal("name", known?.name ?? "未获取");
        public readonly int head = row.GetVal("head", known?.head ?? 3001);
        public readonly int headbox = row.GetVal("headbox", known?.headbox ?? 4001);
        public readonly int title = row.GetVal("title", known?.title ?? 5001);
    }
}
