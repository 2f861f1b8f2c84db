/*
 * Keeps a client in one mode's chat room, along with a table of its users, allTalkUsers, by id.
 * EnterRoom fills that table, ReceiveRoomUserChange adds and removes users, and Read refreshes a
 * user from the data that comes with his message. Arrivals and departures are also put into the
 * talk as messages from the room itself, through the same ReceiveChat path. Close empties the
 * table.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The client of the chat in rooms that modes open. It hears who comes and goes.</summary>
public sealed class TServer : ChatClient<TServer, TServer.TalkMessage>
{
    const int Newcomer = 1, Leaver = 0;

    /// <summary>The sender's id in messages from the room itself. Players have positive ids.</summary>
    const int RoomItself = -2;

    /// <summary>
    /// Keys of Language texts that are filled with the user's name.
    /// </summary>
    const int EnteredText = 20, LeftText = 21;

    /// <summary>Raised when somebody has entered or left.</summary>
    public event QelEvent? OnUserOutIn;

    protected override QelNetManager Server => Hub.talkServer!;

    protected override string HeartCall => "HeartChat";

    /// <summary>The rooms that the player may enter.</summary>
    public static void GetAllChatRooms(Action<List<TalkRoom>> then) => TalkRoom.Load("GetAllChatRooms", [], then);

    /// <summary>Says why when it fails.</summary>
    public override QelRequest LoginInRoom(TalkRoom room)
    {
        var request = base.LoginInRoom(room);
        // The login may have failed before it returned. Its result is then read directly,
        // otherwise when it arrives.
        if (request.complate) Tell(request.code, request.data);
        else request.OnComplate += Tell;
        return request;

        static void Tell(int code, object? reason)
        {
            if (code != 0) ZUITool.instance?.ShowMessage($"{reason}");
        }
    }

    public override void Close()
    {
        allTalkUsers.Clear();
        base.Close();
    }

    public TalkUser? GetTalkUser(int id) => allTalkUsers.GetValueOrDefault(id);

    /// <summary>Reloads the player's own record in the room.</summary>
    public QelRequest RefreshSelfUser()
    {
        var request = Server.Invok("GetUserChatUsers", roomId);
        request.OnComplate += (code, data) =>
        {
            // The new record replaces the old one without falling back on it, so fields missing
            // from the row get the defaults of TalkUser.
            if (code != 0 || data is not Hashtable row) Log.Error($"RefreshSelfUser刷新失败,Code:{code},Data:{data}");
            else allTalkUsers[row.GetVal("user_id", 0)] = new(row);
        };
        return request;
    }

    /// <summary>Leaves the room on the server. The caller closes the connection.</summary>
    public QelRequest RemoveTalkRoom(int zone, int room)
    {
        var request = Server.Invok("OutRoom", zone, room);
        request.OnComplate += (code, data) =>
        {
            if (code != 0) Log.Error($"离开聊天房间[{room}]失败,Code:{code}\r\n{data}");
        };
        return request;
    }

    /// <summary>Nothing is sent without a connection.</summary>
    public void SendChat(string text)
    {
        if (!Server.closed) Server.Call("chat", static (code, data) =>
        {
            if (code != 0) ZUITool.instance?.ShowMessage($"{data}");
        }, roomId, text.ReplacePB("**"));
    }

    public void ReceiveRoomUserChange(Hashtable change)
    {
        // A change without a type gives -1 and ends in the default case, which leaves without
        // raising OnUserOutIn.
        switch (change.GetVal("type", -1))
        {
            case Newcomer:
                var user = new TalkUser(change.GetVal<Hashtable>("user_info"));
                // The table is changed before the line is said and the event raised, so listeners
                // find the new state.
                allTalkUsers[user.id] = user;
                Say(EnteredText, user);
                break;
            case Leaver:
                // The removed record still supplies the name for the farewell. If the id wasn't in
                // the table nothing is said, but the event is raised all the same.
                if (allTalkUsers.Remove(change.GetVal("user_id", 0), out var gone)) Say(LeftText, gone);
                break;
            default:
                return;
        }
        OnUserOutIn?.Invoke();
    }

    protected override TalkMessage Read(Hashtable sender, string text, DateTime time)
    {
        // Fields missing from the message come from the known record: for a user with head 3005, a
        // sender table without a head, or with head 0, still gives 3005.
        var user = new TalkUser(sender, GetTalkUser(sender.GetVal("user_id", 0)));
        // Only users already in the table are updated. Otherwise a late message from somebody who
        // left, or one from the room itself with id -2, would add a user who isn't there.
        if (allTalkUsers.ContainsKey(user.id)) allTalkUsers[user.id] = user;
        return new(user, text, time);
    }

    protected override QelRequest EnterRoom()
    {
        var request = new QelRequest(nameof(EnterRoom));
        StartRoutine(Enter());
        return request;

        IEnumerator Enter()
        {
            var entry = Server.Invok("InChatRoom", roomId);
            yield return entry;
            if (entry.code == 0)
            {
                // Users are loaded before the earlier messages are handed over, because Read looks
                // senders up among them. The player's own record comes second, so that it replaces
                // his entry from the list. Neither result affects the code that the request
                // reports.
                yield return RefreshRoomUser();
                yield return RefreshSelfUser();
                JoinRoomSetCacheTalk(entry.data);
            }
            request.Complate(entry.code, entry.data);
        }
    }

    /// <summary>
    /// Builds a table with the keys of a chat message. Its sender has only the id -2, by which
    /// WatchingChatPanel, for one, shows it as a system line and not as a bullet.
    /// </summary>
    void Say(int text, TalkUser user) => ReceiveChat(new Hashtable
    {
        ["user_info"] = new Hashtable { ["user_id"] = RoomItself },
        ["chat"] = Language.Get(text).QelFormat(user.name),
    }, mustCallBack: true);

    public sealed record TalkMessage(TalkUser talkUser, string talkMsg, DateTime receiveTime);
}
