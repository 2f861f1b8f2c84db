using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>The conversations with friends, kept on this device and written at each change.</summary>
public static class WCFriendMessage
{
    /// <summary>Between two messages of the stored text, and between the fields of one.</summary>
    const string SPLICE_TIP = "@@@$$$", PROPERTY_SPLICE_TIP = ",\n";

    /// <summary>The value of <see cref="SELECT_USER_ID"/> while there is none.</summary>
    public const int NoFriend = -1;

    /// <summary>The friend whose conversation is open.</summary>
    [OfPlayer] public static int SELECT_USER_ID = NoFriend;

    /// <summary>The conversation with each friend, the oldest message first.</summary>
    [OfPlayer] public static readonly Dictionary<int, List<MainTalkServer.TalkMessage>> FRIEND_MESSAGE = [];

    /// <summary>Friends whose messages the player hasn't read.</summary>
    [OfPlayer] public static readonly List<int> NEW_FIREND_MESSAGE_FROM_USER_ID = [];

    /// <summary>The player whose messages are loaded.</summary>
    [OfPlayer] static int? owner;

    public static bool HaveNewFriendMessage => NEW_FIREND_MESSAGE_FROM_USER_ID.Count > 0;

    public static bool HasSelection => SELECT_USER_ID != NoFriend;

    static string Key => "好友消息" + owner;

    /// <summary>Loads the stored messages of this player's friends, if they aren't loaded yet.</summary>
    public static void GetFriendMessageToLocal()
    {
        if (ZUserData.instance is not { } player || owner == player.userId) return;
        Forget();
        owner = player.userId;
        foreach (var record in Settings.Text(Key).Split(SPLICE_TIP))
        {
            if (record.Split(PROPERTY_SPLICE_TIP, 4) is not [var friend, var sender, var time, var text]) continue;
            if (int.TryParse(friend, out var friendId) && int.TryParse(sender, out var id) && long.TryParse(time, out var stamp))
                Add(friendId, new() { id = id, myTime = GamePara.TimeStampToTime(stamp), message = text });
        }
    }

    /// <summary>The messages of both, the oldest first.</summary>
    public static IReadOnlyList<MainTalkServer.TalkMessage> GetFriendMessagesByUserId(int friend) => FRIEND_MESSAGE.GetValueOrDefault(friend) ?? [];

    public static bool NewFriendMessageByUserId(int friend) => NEW_FIREND_MESSAGE_FROM_USER_ID.Contains(friend);

    /// <summary>Marks a friend's messages as read.</summary>
    public static void RemoveNewFriendMessageByUserId(int friend) => NEW_FIREND_MESSAGE_FROM_USER_ID.Remove(friend);

    public static void ClearFriendMessageById(int friend)
    {
        GetFriendMessageToLocal();
        FRIEND_MESSAGE.Remove(friend);
        RemoveNewFriendMessageByUserId(friend);
        Save();
    }

    /// <summary>Takes a message that the server pushed. It pushes one again when it can't know whether it arrived.</summary>
    public static void RecordWCFriendMessage(Hashtable row)
    {
        var message = new MainTalkServer.TalkMessage
        {
            id = row.GetVal("send_id", 0),
            myTime = GamePara.TimeStampToTime(row.GetVal("send_time", 0L)),
            message = row.GetVal("message", ""),
        };
        if (GetFriendMessagesByUserId(message.id).Any(known => (known.id, known.myTime, known.message) == (message.id, message.myTime, message.message)))
            return;
        Add(message.id, message);
        Save();
        if (!NewFriendMessageByUserId(message.id)) NEW_FIREND_MESSAGE_FROM_USER_ID.Add(message.id);
        WorldChatPanel.current?.CheckFriendMessage(message.id, message);
    }

    /// <summary>Sends a text to the selected friend, and keeps it when the server has taken it.</summary>
    public static void SendFriendMessage(string text, Action? sent)
    {
        if (!HasSelection)
        {
            sent?.Invoke();
            return;
        }
        var friend = SELECT_USER_ID;
        ZServer.instance?.Call("ChatToChat", (code, _) =>
        {
            if (code != 0 || ZUserData.instance is not { } player) return;
            var message = new MainTalkServer.TalkMessage { id = player.userId, myTime = GamePara.GetServerTime(), message = text };
            Add(friend, message);
            Save();
            sent?.Invoke();
            WorldChatPanel.current?.CheckFriendMessage(friend, message);
        }, friend, text);
    }

    static void Add(int friend, MainTalkServer.TalkMessage message)
    {
        if (!FRIEND_MESSAGE.TryGetValue(friend, out var conversation)) FRIEND_MESSAGE[friend] = conversation = [];
        var place = conversation.FindLastIndex(earlier => earlier.myTime <= message.myTime) + 1;
        conversation.Insert(place, message);
        if (conversation.Count > GamePara.WORLD_CHAT_FRIEND_MESSAGE_MAX_COUNT) conversation.RemoveAt(0);
    }

    static void Save()
    {
        Settings.Set(Key, string.Join(SPLICE_TIP, FRIEND_MESSAGE.SelectMany(static talk => talk.Value.Select(message => Record(talk.Key, message)))));
        Settings.Save();

        static string Record(int friend, MainTalkServer.TalkMessage message) =>
            string.Create(
                CultureInfo.InvariantCulture, $"{friend},\n{message.id},\n{GamePara.TimeToTimeStamp(message.myTime)},\n{WithoutSeparator(message.message)}");
    }

    /// <summary>The text with wide signs in place of what separates stored messages.</summary>
    public static string WithoutSeparator(string text) => text.Replace(SPLICE_TIP, "@@@＄＄＄");

    static void Forget()
    {
        owner = null;
        SELECT_USER_ID = NoFriend;
        FRIEND_MESSAGE.Clear();
        NEW_FIREND_MESSAGE_FROM_USER_ID.Clear();
    }
}
