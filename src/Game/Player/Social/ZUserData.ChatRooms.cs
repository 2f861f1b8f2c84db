using System.Collections;

namespace Keepfall.Game;

/// <summary>The rooms of the world chat, each with "room_id", "host", "port" and "usercount".</summary>
public sealed partial class ZUserData
{
    public List<Hashtable> allRoomIfo { get; private set; } = [];

    /// <summary>The room that the world chat is in.</summary>
    public Hashtable? currentRoomIfo { get; set; }

    /// <summary>The player's room on the server, or an empty table.</summary>
    public Hashtable myRoomIfo { get; private set; } = [];

    /// <summary>Loads the rooms and enters the first one that isn't crowded, unless the player has one. Returns null while the chat is locked.</summary>
    public QelRequest? GetAllChatRoom() => SystemIsUnlock(SystemType.聊天) ? Send("GetAllChatRoom", [1], JoinChatRoom, data => allRoomIfo = Rows(data)) : null;

    public QelRequest GetUserChatRoom(bool mask = true) => Load("GetUserChatRoom", data =>
    {
        myRoomIfo = RecordOrNone(data) ?? [];
        Log.Info("roomIfo///" + HashtableTool.ToJson(data, 0));
    }, mask: mask);

    void JoinChatRoom()
    {
        if (myRoomIfo.Count > 0) return;
        allRoomIfo = Sorted(allRoomIfo, "room_id");
        currentRoomIfo = allRoomIfo.Find(static room => room.GetVal("usercount", 0) < GamePara.gameConfig.GetVal("min_chat_room_count", 0));
        if (currentRoomIfo is null) Log.Error("没有满足条件的房间");
        else MainTalkServer.instance?.LoginInRoom(TalkRoom.Of(currentRoomIfo));
    }
}
