using System.Collections;

namespace Keepfall.Game;

/// <summary>Base of the clients of the two chat servers. It keeps the latest messages and reports new ones.</summary>
[Placeholder("chat")]
public abstract class ChatClient<TClient, TMessage> : QelSingleton<TClient> where TClient : ChatClient<TClient, TMessage>
{
    const int MaxTalkMsgCacheCount = 50;

    public event QelEvent<TMessage>? OnTalk;

    public static TClient? instance => current;

    /// <summary>The latest messages, the oldest first.</summary>
    public Queue<TMessage> talkMsgCache { get; } = [];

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

    protected abstract TMessage Read(Hashtable sender, string text, DateTime time);
}
