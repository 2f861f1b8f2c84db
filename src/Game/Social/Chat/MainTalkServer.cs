using System.Collections;

namespace Keepfall.Game;

/// <summary>The client of the chat of everybody.</summary>
[Placeholder("chat")]
public sealed class MainTalkServer : ChatClient<MainTalkServer, MainTalkServer.TalkMessage>
{
    /// <summary>A message in the chat of everybody, of friends or of the guild.</summary>
    public class TalkMessage
    {
        /// <summary>Who wrote it.</summary>
        public int id;
        public Hashtable? userInfo;
        public string message = "";
        public DateTime myTime;
    }

    /// <summary>The newest message from somebody whom the player hasn't blocked.</summary>
    public TalkMessage? GetLastTalkMsg() => talkMsgCache.LastOrDefault(static message => ZUserData.instance?.isInBlackFriendList(message.id) != true);

    protected override TalkMessage Read(Hashtable sender, string text, DateTime time) =>
        new() { id = sender.GetVal("user_id", 0), userInfo = sender, message = text, myTime = time };
}
