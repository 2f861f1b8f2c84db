namespace Keepfall.Game;

/// <summary>Calls to the servers. The list of a zone comes from the game server; what happens in an arena goes over the connection to its room.</summary>
public sealed partial class ArenaMatchWidget
{
    public const string _GetArenaZone_ = "GetArenaZone", _GetArenaData_ = "GetArenaData", _SendArenaAction_ = "ArenaAction";

    const string NoZoneText = "擂台数据拉取失败!", NoArenaText = "拉取擂台数据失败";

    /// <summary>Asks under the waiting mask. When it fails the player is told, and the callback gets null.</summary>
    public static void Call<T>(string methodName, Action<T?>? callback, params object?[] parameters) where T : ArenaBaseData, new()
    {
        const int InDialog = -2;
        var mask = "ArenaMatchWidget.Call:" + methodName;
        ZUITool.instance?.OpenWaitingMask(name: mask);
        Ask<T>(methodName, answer =>
        {
            ZUITool.instance?.CloseWaitingMask(mask);
            callback?.Invoke(answer is { code: 0 } ? answer : null);
            if (answer is { code: InDialog }) ZUITool.instance?.DialogOpen($"{answer.error}");
            else if (answer is { code: < 0 }) ZUITool.instance?.ShowMessage($"{answer.error}");
        }, parameters);
    }

    /// <summary>
    /// Asks without showing anything. A failed call gives a record with only its code and error; so does one whose connection is closed meanwhile.
    /// </summary>
    public static void Ask<T>(string methodName, Action<T?> then, params object?[] parameters) where T : ArenaBaseData, new()
    {
        if (VServer.current is not { } hub)
        {
            then(null);
            return;
        }
        var server = methodName == _GetArenaZone_ ? hub.manager : hub.talkServer!;
        var isOver = false;
        server.OnDropCalls += Drop;
        server.Call(methodName, (code, data) =>
        {
            var answer = code == 0 ? (T?)ArenaBaseData.Create(methodName, data, 0) : new() { code = code, error = data };
            if (answer is ArenaData { code: 0 } arena && TServer.instance is { } chat) chat.RefreshSelfUser().OnComplate += (_, _) =>
            {
                arena.TakeOwnBet();
                End(answer);
            };
            else End(answer);
        }, parameters);

        void Drop(QelNetManager closed) => End(new() { code = QelNetManager.NoReply, error = "连接已断开" });

        void End(T? answer)
        {
            if (isOver) return;
            isOver = true;
            server.OnDropCalls -= Drop;
            then(answer);
        }
    }

    /// <summary>Enters the room of an arena, under the waiting mask. When it fails the player is told.</summary>
    public static void JoinArena(ArenaZoneData.ArenaBrieflyData arena, Action<bool> then) => JoinArena(arena.host, arena.port, arena.arenaID, then);

    static void JoinArena(string host, int port, int arenaId, Action<bool> then)
    {
        const string Mask = "ArenaMatchWidget.JoinArena";
        if (TServer.instance is not { } chat) return;
        ZUITool.instance?.OpenWaitingMask(name: Mask);
        var login = chat.LoginInRoom(new(host, port, arenaId, 0));
        if (login.complate) Joined(login.code, null);
        else login.OnComplate += Joined;

        void Joined(int code, object? reason)
        {
            ZUITool.instance?.CloseWaitingMask(Mask);
            then(code == 0);
        }
    }

    /// <summary>Leaves the room, and closes the connection to it whatever the server says.</summary>
    public void LeaveArena(int zoneId, int arenaID, Action<bool>? UpdateCallBack)
    {
        const string Mask = "ArenaMatchWidget.LeaveArena";
        var server = VServer.current!.talkServer!;
        ZUITool.instance?.OpenWaitingMask(name: Mask);
        // Home closes the connection when a late answer has led there meanwhile. Then no reply comes.
        server.OnDropCalls += Uncover;
        TServer.instance!.RemoveTalkRoom(zoneId, arenaID).OnComplate += (code, _) =>
        {
            UpdateCallBack?.Invoke(code == 0);
            Uncover(server);
            TServer.instance?.Close();
        };

        static void Uncover(QelNetManager server)
        {
            server.OnDropCalls -= Uncover;
            ZUITool.instance?.CloseWaitingMask(Mask);
        }
    }

    /// <summary>Loads an arena, which the caller opens.</summary>
    public static void GetArenaData(int arenaZoneID, int arenaID, Action<ArenaData?> then) => Call<ArenaData>(_GetArenaData_, arena =>
    {
        if (arena is null) ZUITool.instance?.DialogOpen(NoArenaText);
        then(arena);
    }, arenaZoneID, arenaID);

    /// <summary>Loads a zone and keeps it.</summary>
    public void UpdateArenaZoneData(int arenaZoneID, Action<bool>? UpdateCallBack) => LoadZone(arenaZoneID, zone =>
    {
        if (zone is not null) arenaZoneData = zone;
        UpdateCallBack?.Invoke(zone is not null);
    });

    /// <summary>Tells the player when it fails.</summary>
    public static void LoadZone(int arenaZoneID, Action<ArenaZoneData?> then) => Call<ArenaZoneData>(_GetArenaZone_, zone =>
    {
        if (zone is null) ZUITool.instance?.DialogOpen(NoZoneText);
        then(zone);
    }, arenaZoneID);
}
