/*
 * Carries messages over the game's own reliable datagrams by wiring a connection's events to the
 * callbacks of the link. Run resolves the host and connects on its own thread, and Listen
 * subscribes to the connection. The client is set only when the connection stands, so earlier
 * messages are dropped.
 */
namespace Keepfall.Game;

sealed class UdpLink(string host, int port) : NetLink(host, port)
{
    /// <summary>The largest datagram, in bytes, that no network splits.</summary>
    const int Mtu = 548;

    readonly QelUdpListener listener = new(StartThread, Thread.Sleep, Mtu);
    volatile QelUDPClient? client;

    public override void Start() => StartThread(Run);

    /// <summary>
    /// Only the message's bytes are passed on, not the head. An exception ends the link instead of
    /// reaching the caller.
    /// </summary>
    public override void Send(ReadOnlySpan<byte> head, NetPacket message)
    {
        try
        {
            client?.Send(message.Bytes);
        }
        catch (Exception e)
        {
            End("连接断开:" + e.Message);
        }
    }

    public void DebugInfo() => client?.DebugInfo();

    protected override void Release() => listener.Dispose();

    void Run()
    {
        try
        {
            listener.OnException += e => Log.Error($"[{Host}:{Port}]{e.Message}");
            var address = HostAddress.Find(Host);
            if (listener.Connect(address, Port, NetDeliveryMethod.ReliableOrdered, Listen) is null) End("建立连接失败");
        }
        catch (Exception e)
        {
            End("建立连接失败:" + e.Message);
        }
    }

    void Listen(QelUDPClient connection)
    {
        connection.OnDebug += Log.Info;
        connection.OnRecive += (_, message) => Received(message);
        // If disposing the listener raises this, End does nothing, because the link already counts
        // as over.
        connection.OnClose += _ => End("连接断开");
        connection.OnConnect += _ =>
        {
            client = connection;
            Opened();
        };
    }

    static void StartThread(Action body) => QelTaskRunner.StartThread(body, TaskCreationOptions.LongRunning);
}
