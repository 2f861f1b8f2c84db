using System.Collections;

namespace Keepfall.Game;

/// <summary>The login into a room, the heartbeat, and what happens when the connection is lost.</summary>
public abstract partial class ChatClient<TClient, TMessage>
{
    const float HeartSeconds = 30;
    const int Busy = -9;

    Routine? loginTask, heartTask;
    QelRequest? login;
    bool loginOver;

    public bool Connected => loginOver && !Server.closed;

    /// <summary>A login is under way.</summary>
    public bool connecting => login is { complate: false };

    protected static VServer Hub => VServer.current!;

    protected abstract QelNetManager Server { get; }

    protected abstract string HeartCall { get; }

    /// <summary>Connects to the room's server, logs in and enters the room.</summary>
    public virtual QelRequest LoginInRoom(TalkRoom room)
    {
        if (connecting)
        {
            var refused = new QelRequest(nameof(LoginInRoom));
            refused.Complate(Busy, "正在连接中");
            return refused;
        }
        // The transport drops its old connection itself; closed here, it would report that as the new one's failure.
        heartTask?.Stop();
        Server.Close();
        roomId = room.roomid;
        login = new QelRequest(nameof(LoginInRoom));
        loginTask = StartRoutine(Login(room, login));
        return login;
    }

    /// <summary>Ends the connection. The messages stay.</summary>
    public virtual void Close()
    {
        loginTask?.Stop();
        Disconnect();
        if (connecting) login!.Complate(-1, "连接已关闭");
    }

    /// <summary>Ends it for good: the room counts the player no longer.</summary>
    public void Leave()
    {
        Close();
        Server.Leave();
    }

    /// <summary>Enters the room on the open connection and takes over its latest messages.</summary>
    protected abstract QelRequest EnterRoom();

    protected virtual void OnReconnecting() { }

    protected virtual void OnReconnected() => Log.Info("聊天连接断线重连成功");

    protected override void OnDestroy()
    {
        base.OnDestroy();
        heartTask?.Stop();
    }

    IEnumerator Login(TalkRoom room, QelRequest request)
    {
        var connect = Server.Connect2(room.host.Length == 0 ? Hub.host : room.host, room.port, -1);
        yield return connect;
        if (connect.code != 0)
        {
            Disconnect();
            Log.Error($"链接聊天服失败,Code:{connect.code}\r\n{connect.data}");
            request.Complate(connect.code, connect.data);
            yield break;
        }
        HandleReConnects();
        var entry = new QelRequest(nameof(LoginChat));
        yield return LoginChat(entry);
        loginOver = entry.code == 0;
        if (loginOver) heartTask = StartRoutine(Heart());
        else Disconnect();
        request.Complate(entry.code, entry.data);
    }

    IEnumerator LoginChat(QelRequest request)
    {
        var player = Server.Invok("MLoginChat", Hub.RoomLogin);
        yield return player;
        if (player.code != 0)
        {
            Log.Error($"登录聊天服失败,Code:{player.code}\r\n{player.data}");
            request.Complate(player.code, player.data);
            yield break;
        }
        var entry = EnterRoom();
        yield return entry;
        if (entry.code != 0) Log.Error($"加入聊天房间[{roomId}]失败,Code:{entry.code}\r\n{entry.data}");
        request.Complate(entry.code, entry.data);
    }

    IEnumerator Heart()
    {
        var pause = new WaitRealSeconds(HeartSeconds);
        while (true)
        {
            if (!Server.closed) Server.Call(HeartCall, static (_, _) => { }, roomId);
            yield return pause;
        }
    }

    void Disconnect()
    {
        loginOver = false;
        heartTask?.Stop();
        Server.Leave();
    }

    void HandleReConnects()
    {
        Server.LoginCalls = ["MLoginChat", "InSysChatRoom", "GetUserChatRoom", "InChatRoom", "GetAllChatUsers", "GetUserChatUsers"];
        Server.HandleLoss(begun: InReConnect_Handle, before: AwaitGameServer, login: ReConnectComplate_Handle, givenUp: BadNet_Handle);
    }

    void InReConnect_Handle(QelNetManager connection) => OnReconnecting();

    /// <summary>A server that was restarted lets into its chat only those who have logged in to the game again.</summary>
    QelRequest AwaitGameServer()
    {
        var request = new QelRequest(nameof(AwaitGameServer));
        StartRoutine(Wait());
        return request;

        IEnumerator Wait()
        {
            while (Hub.manager is { closed: false } game && (game.IsConnecting || game.client.closed)) yield return null;
            request.Complate(0, (Server.host, Server.port));
        }
    }

    QelRequest ReConnectComplate_Handle()
    {
        OnReconnected();
        var request = new QelRequest("CharReConnect");
        StartRoutine(LoginChat(request));
        return request;
    }

    /// <summary>In a fight only the chat ends, and so it does when the game's own connection is lost, which leads to the login.</summary>
    void BadNet_Handle(QelNetManager connection)
    {
        Log.Error("聊天连接网络崩坏");
        Disconnect();
        if (!VNETProtocol.InLobby || Hub.manager.closed) return;
        VLaunch.LoadLevel(LoadingWidget.HomeScene);
        if (ZUITool.instance is not { } ui) return;
        ui.CloseAllWaitingMask();
        FreeMoment.Await(ui, ByItself.Toast, () => ui.ShowMessage("连接断开，已返回主界面"));
    }
}
