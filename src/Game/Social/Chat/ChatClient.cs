using System.Collections;

namespace Keepfall.Game;

/// <summary>What the clients of the two chat servers share: the latest messages, and word of each new one.</summary>
[Placeholder("chat")]
public abstract class ChatClient<TClient, TMessage> : QelSingleton<TClient> where TClient : ChatClient<TClient, TMessage>
{
    const int MaxTalkMsgCacheCount = 50;

    public event QelEvent<TMessage>? OnTalk;

    public static TClient? instance => current;

    /// <summary>The latest messages, the oldest first.</summary>
    public Queue<TMessage> talkMsgCache { get; } = [];

    /// <summary>Takes a message as the server writes it: who, what, and perhaps when.</summary>
    /// <param name="mustCallBack">It is new, so the listeners are told.</param>
    public void ReceiveChat(Hashtable data, bool mustCallBack)
    {
        if (data["user_info"] is not Hashtable sender) return;
        var time = data.GetVal("time", 0L) is var stamp and not 0 ? GamePara.TimeStampToTime(stamp) : GamePara.GetServerTime();
        var message = Read(sender, data.GetVal("chat", ""), time);
        if (talkMsgCache.Count == MaxTalkMsgCacheCount) talkMsgCache.Dequeue();
        talkMsgCache.Enqueue(message);
        if (mustCallBack) OnTalk?.Invoke(message);
    }

    protected abstract TMessage Read(Hashtable sender, string text, DateTime time);
}
