/*
 * Connects the player to a room of the world chat, sends his lines and turns incoming ones into
 * TalkMessage. LoginInRoom remembers the room's id, which EnterRoom and SendChat then pass to the
 * server. EnterRoom enters in two calls, stores the room in ZUserData and hands its earlier
 * messages to the base class. MainWidget is told to refresh after entering and at each OnTalk.
 * Under USE_TCP no login is started.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The client of the world chat.</summary>
public sealed class MainTalkServer : ChatClient<MainTalkServer, MainTalkServer.TalkMessage>
{
    const int NoTalkOverTcp = -10, Zone = 1;

    /// <summary>A message in the chat of everybody, of friends or of the guild.</summary>
    public class TalkMessage
    {
        /// <summary>Who wrote it.</summary>
        public int id;
        /// <summary>
        /// Null in friends' messages, which WCFriendMessage builds from id, time and text alone.
        /// </summary>
        public Hashtable? userInfo;
        public string message = "";
        public DateTime myTime;
    }

    protected override QelNetManager Server => Hub.mainTalkServer!;

    protected override string HeartCall => "HeartSysChat";

    /// <summary>While a login runs, its room is only changed.</summary>
    public override QelRequest LoginInRoom(TalkRoom room)
    {
        if (!MainServer.USE_TCP)
        {
            // Set before the login starts, because EnterRoom reads the field and not the room
            // passed here.
            roomId = room.roomid;
            return base.LoginInRoom(room);
        }
        var refused = new QelRequest(nameof(LoginInRoom));
        // The request is completed before it is returned, so a caller can get this code without
        // waiting.
        refused.Complate(NoTalkOverTcp, "TCP环境下不开启聊天功能");
        return refused;
    }

    public static void GetAllChatRooms(Action<List<TalkRoom>> then) => TalkRoom.Load("GetAllChatRoom", [Zone], then);

    /// <summary>The newest message from somebody whom the player hasn't blocked.</summary>
    public TalkMessage? GetLastTalkMsg() => talkMsgCache.LastOrDefault(static message => ZUserData.instance?.isInBlackFriendList(message.id) != true);

    /// <summary>Sends a line. It is shown when the server sends it back, to everybody.</summary>
    /// <param name="callback">Runs when the server has accepted it.</param>
    public void SendChat(string text, Action? callback)
    {
        // The text is dropped and the callback doesn't run, so a caller that clears its input in
        // the callback keeps what was typed. The room list is asked for again instead.
        if (!Connected)
        {
            ZUITool.instance?.ShowMessage("与聊天服已断开连接,重新连接中...");
            ZUserData.instance?.GetAllChatRoom();
            return;
        }
        Server.Call("UserChat", (code, data) =>
        {
            Log.Info($"发送结果:{code}\r\n{data}");
            if (code == 0) callback?.Invoke();
            else ZUITool.instance?.ShowMessage($"{data}");
        }, roomId, text.ReplacePB("**"));
    }

    protected override void OnWake()
    {
        base.OnWake();
        OnTalk += static _ => MainWidget.instance?.GetMessage();
    }

    /// <summary>
    /// A sender without an id gets 0. The whole sender table is kept as userInfo.
    /// </summary>
    protected override TalkMessage Read(Hashtable sender, string text, DateTime time) =>
        new() { id = sender.GetVal("user_id", 0), userInfo = sender, message = text, myTime = time };

    /// <summary>
    /// Returns at once with an open request, which the routine completes later on success and
    /// failure alike.
    /// </summary>
    protected override QelRequest EnterRoom()
    {
        var request = new QelRequest(nameof(EnterRoom));
        StartRoutine(Enter());
        return request;

        IEnumerator Enter()
        {
            var entry = Server.Invok("InSysChatRoom", Zone, roomId);
            yield return entry;
            // The second call is made only if the first succeeded. Both answers share one
            // variable, so the check below and the final code concern the last call made: if
            // entering fails with code 5, the request completes with 5 and no room is stored.
            if (entry.code == 0)
            {
                entry = Server.Invok("GetUserChatRoom", Zone, roomId);
                yield return entry;
            }
            if (entry is { code: 0, data: Hashtable room })
            {
                ZUserData.instance?.currentRoomIfo = room;
                JoinRoomSetCacheTalk(room["message_tbs"]);
                MainWidget.instance?.GetMessage();
            }
            request.Complate(entry.code, entry.data);
        }
    }

    protected override void OnReconnecting()
    {
        if (GameWidget.instance is null || ArenaMatchWidget.instance is null) ZUITool.instance?.ShowMessage("与聊天服断开连接,正在进行重新连接");
    }

    protected override void OnReconnected() => ZUITool.instance?.ShowMessage("聊天服断线重连成功");
}
