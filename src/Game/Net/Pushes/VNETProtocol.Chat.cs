/*
 * Passes room changes and messages for all to TServer, and other chat messages to MainTalkServer.
 */
using System.Collections;

namespace Keepfall.Game;

public sealed partial class VNETProtocol
{
    static void InOutChatRoom(Hashtable change) => TServer.instance?.ReceiveRoomUserChange(change);

    static void NoticeAllChatUsers(Hashtable message) => TServer.instance?.ReceiveChat(message, mustCallBack: true);

    static void NoticeChatMsg(Hashtable message)
    {
        // Null is not true, so without a player the message is dropped too.
        if (ZUserData.instance?.SystemIsUnlock(SystemType.聊天) == true) MainTalkServer.instance?.ReceiveChat(message, mustCallBack: true);
    }
}
