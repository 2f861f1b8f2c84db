using System.Collections;

namespace Keepfall.Game;

/// <summary>Connects, detects a lost connection, and reconnects without losing calls.</summary>
public sealed partial class QelNetManager
{
    /// <summary>Seconds after which a call without a reply is late, and a connection without messages counts as lost.</summary>
    public const int TIME_OUT = 10;

    /// <summary>The code of a call that got no reply.</summary>
    public const int NoReply = -99;

    /// <summary>The call that every server answers.</summary>
    public const string Probe = "Test";

    const string GivenUp = "连接已关闭";
    const int ConnectAttempts = 2;

    /// <summary>Seconds after which a failed attempt to reconnect is the last one. A server that is restarted is back by then.</summary>
    const float LongestReConnect = 30;

    /// <summary>How many connections have opened so far.</summary>
    volatile int connection;

    /// <summary>Calls made during a reconnect, to be sent after it.</summary>
    readonly List<Outgoing> heldBack = [];

    QelRequest? connecting;
    volatile QelRequest? reconnecting;
    Routine? reconnectRoutine;
    volatile bool isClosed = true;

    public event QelEvent<QelNetClient>? OnClose;
    public event QelEvent<QelNetClient>? OnOpen;

    public event QelEvent<QelNetManager>? InReConnect;

    /// <summary>The first step of a reconnect: returns a request for the host and port to connect to.</summary>
    public event QelFun<QelRequest>? ReConnectBefore;

    /// <summary>The last step, when the transport has connected: returns a request that must succeed, such as a new login.</summary>
    public event QelFun<QelRequest>? ReConnectComplate;

    /// <summary>A reconnect has ended, successfully or not.</summary>
    public event QelEvent<QelNetManager>? OutReConnect;

    /// <summary>A reconnect failed and the connection is given up.</summary>
    public event QelEvent<QelNetManager>? BadNet;

    /// <summary>The manager has closed, and pending calls get no answer any more.</summary>
    public event QelEvent<QelNetManager>? OnDropCalls;

    /// <summary>
    /// The methods that <see cref="ReConnectComplate"/> calls to log in again. If there are any, all other calls wait until the reconnect
    /// is over, because the server would refuse them.
    /// </summary>
    public string[] LoginCalls { get; set; } = [];

    /// <summary>The last target.</summary>
    public string host { get; private set; } = "";

    public int port { get; private set; }

    public bool closed => isClosed;

    /// <summary>Connects, with a second attempt when the first fails.</summary>
    /// <param name="timeout">In seconds; with 0 or less only the transport's own time-out counts.</param>
    public QelRequest Connect2(string host, int port, float timeout)
    {
        if (MainServer.USE_TCP && tcpClient is not null && client != tcpClient)
        {
            client = tcpClient;
            Bind(client);
        }
        (this.host, this.port) = (host, port);
        netHook?.MyStart($"{MainServer.instance?.server}_{VServer.current?.uid}");
        connecting = new QelRequest("Connect");
        StartRoutine(ConnectTask(connecting, client, timeout));
        return connecting;
    }

    /// <summary>Reconnects, logs in and resends unanswered calls. Returns the same request while a reconnect is under way.</summary>
    public QelRequest ReConnect()
    {
        if (reconnecting is { complate: false }) return reconnecting;
        reconnecting = new QelRequest("CM_ReConnect");
        reconnectRoutine = StartRoutine(ReConnectTask(reconnecting));
        return reconnecting;
    }

    /// <summary>Handles the events of a reconnect, each once, however often this is called.</summary>
    public void HandleLoss(
        QelEvent<QelNetManager> begun, QelFun<QelRequest> login, QelEvent<QelNetManager> givenUp,
        QelFun<QelRequest>? before = null, QelEvent<QelNetManager>? over = null)
    {
        InReConnect -= begun;
        InReConnect += begun;
        ReConnectBefore -= before;
        ReConnectBefore += before;
        ReConnectComplate -= login;
        ReConnectComplate += login;
        OutReConnect -= over;
        OutReConnect += over;
        BadNet -= givenUp;
        BadNet += givenUp;
    }

    /// <summary>Drops all calls and accepts no new ones. The transport stays as it is: see <see cref="Close2"/>.</summary>
    public void Close()
    {
        if (debug) Log.Info($"{Name} 关闭连接");
        isClosed = true;
        connecting = null;
        calls.Clear();
        heldBack.Clear();
        OnDropCalls?.Invoke(this);
        if (reconnecting is not { complate: false } unfinished) return;
        reconnectRoutine?.Stop();
        OutReConnect?.Invoke(this);
        unfinished.Complate(-1, GivenUp);
    }

    /// <summary>Closes the transport.</summary>
    public void Close2() => client.Live()?.Close();

    /// <summary>Ends the connection for good: the server sees it at once, and what has arrived is nobody's any more.</summary>
    public void Leave()
    {
        Close();
        Close2();
        reciveData.Clear();
    }

    /// <summary>Lets the server echo a long text, and logs whether it came back whole.</summary>
    public void TestString()
    {
        var sent = string.Concat(Enumerable.Repeat("abcdefghijklmnopqrstuvwxyz", 879))[..22848];
        Log.Info("str bts length:" + sent.Length);
        Call("TestString", (code, value) =>
        {
            var back = value as string ?? "";
            var result = $"code:{code} 数据验证:{back == sent} 长度验证:{back.Length == sent.Length}";
            if (code == 0 && back == sent) Log.Info(result);
            else Log.Error($"{result} i={sent.AsSpan().CommonPrefixLength(back)}");
        }, sent);
    }

    void Bind(QelNetClient transport)
    {
        transport.OnRecive_Base -= Recive;
        transport.OnRecive_Base += Recive;
        transport.OnOpen -= Opened;
        transport.OnOpen += Opened;
        transport.OnClose -= Ended;
        transport.OnClose += Ended;
    }

    void Opened(QelNetClient transport)
    {
        if (debug) Log.Info($"connect open ({transport.host}:{transport.port})");
        connection++;
        OnOpen?.Invoke(transport);
    }

    void Ended(QelNetClient transport)
    {
        if (debug) Log.Info($"connect close ({transport.host}:{transport.port})");
        OnClose?.Invoke(transport);
    }

    IEnumerator ConnectTask(QelRequest request, QelNetClient transport, float timeout)
    {
        if (host.Length == 0)
        {
            request.Complate(-2, "无服务器地址");
            request.code = -1; // listeners got -2; who reads the request later sees a common failure
            yield break;
        }
        bool opened = false, failed = false;
        transport.OnOpen += Open;
        transport.OnClose += Fail;
        recLen = sendLen = 0;
        var (code, value, waited) = (0, (object?)0, 0f);
        for (var attempt = 0; attempt < ConnectAttempts; attempt++)
        {
            code = transport.Connect(host, port);
            opened = failed = false; // earlier events came from the last attempt
            while (code == 0 && !opened && !failed && (timeout <= 0 || waited < timeout) && connecting == request)
            {
                yield return null;
                waited += Time.UnscaledDelta;
            }
            if (connecting != request)
            {
                // Closed meanwhile, or connecting elsewhere.
                opened = false;
                code = -1;
                value = GivenUp;
                break;
            }
            if (opened)
            {
                isClosed = false;
                value = attempt;
                if (attempt > 0) Log.Info(Name + "建立连接成功");
                break;
            }
            value = code != 0 ? "连接服务器失败" : failed ? "连接服务失败" : "连接服务器超时";
            code = code != 0 ? code : -1;
            transport.Close();
            Log.Info($"{Name}建立连接失败，第{attempt + 1}次重试");
            yield return new WaitRealSeconds(0.3f);
        }
        transport.OnOpen -= Open;
        transport.OnClose -= Fail;
        request.ComplateNoError(opened ? 0 : code, value);

        void Open(QelNetClient _) => opened = true;
        void Fail(QelNetClient _) => failed = true;
    }

    /// <summary>Checks every 3 s for late replies and a lost connection, as long as the component lives.</summary>
    IEnumerator TimeOutTask()
    {
        var second = new WaitRealSeconds(1);
        while (true)
        {
            while (Idle) yield return null;
            for (var i = 0; i < 3 && !client.closed; i++) yield return second;
            if (Idle) continue;
            var reason = client.closed ? "连接断开" : null;
            var late = reason is null ? calls.Sent(call => Time.UnscaledNow - call.lastSendTime > TIME_OUT) : [];
            if (late.Exists(call => call.call_method == Probe))
            {
                reason = "Test协议超时";
            }
            else if (late.Count > 0)
            {
                var before = recived;
                Invok(Probe);
                for (var waited = 0f; recived == before && waited <= TIME_OUT && !client.closed; waited += Time.UnscaledDelta) yield return null;
                if (recived == before) reason = $"有超时协议【{late[0].method}】";
                else late.ForEach(call => Fail(call, $"调用协议[{call.method}]超时"));
            }
            if (reason is null || Idle) continue;
            Log.Error($"[{Name}]判定掉线，原因:{reason}");
            yield return ReConnect();
        }
    }

    /// <summary>There is no connection to check: it is closed, or just being made.</summary>
    bool Idle => closed || IsConnecting;

    bool MustWaitForLogin(string method) => reconnecting is { complate: false } && LoginCalls.Length > 0 && !LoginCalls.Contains(method);

    IEnumerator ReConnectTask(QelRequest request)
    {
        InReConnect?.Invoke(this);
        var began = Time.UnscaledNow;
        for (var attempt = 1; ; attempt++)
        {
            ReConnectFault? fault = null;
            yield return TryToReConnect(found => fault = found);
            if (fault is null) break;
            var reason = $"{Name} 第{attempt}次{fault.Text}:{fault.Reason}";
            if (fault.IsRefusal || Time.UnscaledNow - began > LongestReConnect)
            {
                GiveUp(request, fault.Code, fault.Text, reason);
                yield break;
            }
            Log.Info(reason);
            yield return new WaitRealSeconds(2 * attempt);
        }
        // First, or a call that is being written now could be left out by both threads.
        reconnecting = null;
        foreach (var call in calls.Sent(call => call.connection != connection))
        {
            if (debug) Log.Info("重发协议:" + call.method);
            sendData.Add(new Outgoing(null, call.call_method, call, connection));
        }
        heldBack.ForEach(sendData.Add);
        heldBack.Clear();
        OutReConnect?.Invoke(this);
        request.Complate(0, "OK");
    }

    IEnumerator TryToReConnect(Action<ReConnectFault> fail)
    {
        if (ReConnectBefore?.Invoke() is { } before)
        {
            yield return before;
            if (before.code != 0)
            {
                fail(new(-2, "建立连接失败0", before.data, IsRefusal: before.code > 0));
                yield break;
            }
            (host, port) = ((string, int))before.data!;
        }
        var connect = Connect2(host, port, -1);
        yield return connect;
        if (connect.code != 0)
        {
            fail(new(-1, "建立连接失败1", connect.data, IsRefusal: false));
            yield break;
        }
        if (ReConnectComplate?.Invoke() is not { } login) yield break;
        yield return WaitWhileAlive(login);
        if (login is { complate: true, code: 0 }) yield break;
        fail(new(-2, "建立连接失败2", login.data, IsRefusal: login is { complate: true, code: not NoReply }));
        // The next attempt logs in with calls of its own.
        foreach (var call in calls.Sent(call => call.connection == connection && LoginCalls.Contains(call.call_method))) Fail(call, GivenUp);
    }

    /// <summary>Waits for the login until it is done or the connection is lost, which <see cref="TimeOutTask"/> doesn't check meanwhile.</summary>
    IEnumerator WaitWhileAlive(QelRequest login)
    {
        var (heard, silent) = (recived, 0f);
        while (login.KeepWaiting && !client.closed && silent <= TIME_OUT)
        {
            yield return null;
            silent = recived == heard ? silent + Time.UnscaledDelta : 0;
            heard = recived;
        }
    }

    void GiveUp(QelRequest request, int code, string text, string log)
    {
        reconnecting = null;
        OutReConnect?.Invoke(this);
        Close();
        BadNet?.Invoke(this);
        Log.Error(log);
        request.Complate(code, text);
    }

    /// <summary>Why an attempt to reconnect has failed.</summary>
    /// <param name="IsRefusal">The server answered and said no, so another attempt won't help.</param>
    sealed record ReConnectFault(int Code, string Text, object? Reason, bool IsRefusal);
}
