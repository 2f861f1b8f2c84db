using System.Collections;

namespace Keepfall.Game;

/// <summary>What friends wrote to the player, kept on this device.</summary>
[Placeholder("chat")]
public static class WCFriendMessage
{
    /// <summary>The player whose messages are loaded.</summary>
    static int? owner;

    /// <summary>The conversation with each friend, the oldest message first.</summary>
    public static readonly Dictionary<int, List<MainTalkServer.TalkMessage>> FRIEND_MESSAGE = [];

    /// <summary>Friends whose messages the player hasn't read.</summary>
    public static readonly List<int> NEW_FIREND_MESSAGE_FROM_USER_ID = [];

    public static bool HaveNewFriendMessage => NEW_FIREND_MESSAGE_FROM_USER_ID.Count > 0;

    static string Key => "好友消息" + owner;

    /// <summary>Loads the stored messages of this player's friends, if they aren't loaded yet.</summary>
    public static void GetFriendMessageToLocal()
    {
        if (ZUserData.instance is not { } player || owner == player.userId) return;
        owner = player.userId;
        FRIEND_MESSAGE.Clear();
        NEW_FIREND_MESSAGE_FROM_USER_ID.Clear();
        foreach (var row in HashtableTool.JsonToListHt(Settings.Text(Key, "[]")) ?? []) Add(row);
    }

    /// <summary>Takes a message that the server pushed.</summary>
    public static void RecordWCFriendMessage(Hashtable row)
    {
        var friend = Add(row);
        if (!NEW_FIREND_MESSAGE_FROM_USER_ID.Contains(friend)) NEW_FIREND_MESSAGE_FROM_USER_ID.Add(friend);
        Settings.Set(Key, HashtableTool.ToCompactJson(FRIEND_MESSAGE.Values.SelectMany(messages => messages).Select(ToRow)));
    }

    static int Add(Hashtable row)
    {
        var message = new MainTalkServer.TalkMessage
        {
            id = row.GetVal("send_id", 0),
            myTime = GamePara.TimeStampToTime(row.GetVal("send_time", 0L)),
            message = row.GetVal("message", ""),
        };
        if (!FRIEND_MESSAGE.TryGetValue(message.id, out var conversation)) FRIEND_MESSAGE[message.id] = conversation = [];
        conversation.Add(message);
        if (conversation.Count > GamePara.WORLD_CHAT_FRIEND_MESSAGE_MAX_COUNT) conversation.RemoveAt(0);
        return message.id;
    }

    static Hashtable ToRow(MainTalkServer.TalkMessage message) => new()
    {
        ["send_id"] = message.id,
        ["send_time"] = new DateTimeOffset(message.myTime).ToUnixTimeSeconds(),
        ["message"] = message.message,
    };
}
