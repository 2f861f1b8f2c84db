using System.Collections;

namespace Keepfall.Game;

/// <summary>Base of the clients of the two chat servers. Each is in one room, keeps its latest messages and reports new ones.</summary>
public abstract partial class ChatClient<TClient, TMessage> : QelSingleton<TClient> where TClient : ChatClient<TClient, TMessage>
{
    const int MaxTalkMsgCacheCount = 50;

    public event QelEvent<TMessage>? OnTalk;

    public static TClient? instance => current;

    /// <summary>The latest messages, the oldest first.</summary>
    public Queue<TMessage> talkMsgCache { get; } = [];

    /// <summary>Who is in the room, by id. <see cref="RefreshRoomUser"/> reloads it.</summary>
    public Dictionary<int, TalkUser> allTalkUsers { get; private set; } = [];

    public int UserCount => allTalkUsers.Count;

    /// <summary>The room that the client is in, or is logging in to.</summary>
    public int roomId { get; protected set; }

    /// <summary>Takes a message as the server writes it: who, what, and perhaps when.</summary>
    /// <param name="mustCallBack">Whether it is a new message, which <see cref="OnTalk"/> reports.</param>
    public void ReceiveChat(Hashtable data, bool mustCallBack)
    {
        if (data["user_info"] is not Hashtable sender) return;
        var time = data.GetVal("time", 0L) is var stamp and not 0 ? GamePara.TimeStampToTime(stamp) : GamePara.GetServerTime();
        var message = Read(sender, data.GetVal("chat", ""), time);
        if (talkMsgCache.Count == MaxTalkMsgCacheCount) talkMsgCache.Dequeue();
        talkMsgCache.Enqueue(message);
        if (mustCallBack) OnTalk?.Invoke(message);
    }

    /// <summary>Reloads who is in the room. The request completes with 0 when it has.</summary>
    public QelRequest RefreshRoomUser()
    {
        var request = Server.Invok("GetAllChatUsers", roomId);
        request.OnComplate += (code, data) =>
        {
            if (code != 0)
            {
                Log.Error($"RefreshRoomUser刷新失败,Code:{code},Data:{data}");
                return;
            }
            var users = HashtableTool.ToList<Hashtable>(data)!.Select(static row => new TalkUser(row));
            allTalkUsers = users.DistinctBy(static user => user.id).ToDictionary(static user => user.id);
        };
        return request;
    }

    protected abstract TMessage Read(Hashtable sender, string text, DateTime time);

    /// <summary>Replaces the cache by the room's latest messages, which nobody is told of.</summary>
    protected void JoinRoomSetCacheTalk(object? messages)
    {
        talkMsgCache.Clear();
        foreach (var message in (HashtableTool.ToList<Hashtable>(messages) ?? []).OrderBy(static row => row.GetVal("time", 0L)))
            ReceiveChat(message, mustCallBack: false);
    }
}
