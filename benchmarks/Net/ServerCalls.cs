using System.Net;
using System.Net.Sockets;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Bench;

/// <summary>Calls through the whole client to the local game server and back, against plain sockets that send as many bytes to and fro.</summary>
sealed class ServerCalls : IComparison, IDisposable
{
    /// <summary>Made in one frame, so that calls are measured and not how soon the system wakes a thread.</summary>
    const int AtOnce = 100;

    /// <summary>The bytes of a call with its frame.</summary>
    const int MessageLength = 70;

    readonly byte[] message = new byte[MessageLength];
    readonly byte[] buffer = new byte[1 << 16];
    readonly Lazy<LocalPeers> peers =
        new(static () => new(new LocalPeersOptions(Path.Combine(AppContext.BaseDirectory, "players"), "bench") { Limited = false }));
    readonly Lazy<QelNetManager> manager;
    readonly Lazy<Socket> echo = new(Echo);
    int answered;

    public ServerCalls() => manager = new(Connect);

    public double Limit => 3;

    public void Ours()
    {
        answered = 0;
        for (var i = 0; i < AtOnce; i++) manager.Value.Call("TestString", (_, _) => answered++, "a short text");
        while (answered < AtOnce)
        {
            Thread.Yield(); // as a frame does that waits for the screen
            World.RunFrame(0);
        }
    }

    public void Theirs()
    {
        for (var i = 0; i < AtOnce; i++) echo.Value.Send(message);
        for (var read = 0; read < AtOnce * MessageLength;) read += echo.Value.Receive(buffer);
    }

    public void Dispose()
    {
        manager.Value.Object.DestroyNow();
        peers.Value.Dispose();
        echo.Value.Dispose();
    }

    QelNetManager Connect()
    {
        var home = new SceneObject("bench");
        var manager = home.Add<QelNetManager>();
        manager.client = home.Add<QelTcpClient>();
        manager.proto = home.Add<QelProtocol>();
        World.RunFrame(0);
        var connect = manager.Connect2("127.0.0.1", peers.Value.GamePort, -1);
        while (connect.KeepWaiting) World.RunFrame(0);
        return manager;
    }

    static Socket Echo()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var client = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        client.Connect(listener.LocalEndpoint);
        var server = listener.AcceptSocket();
        server.NoDelay = true;
        new Thread(Answer) { IsBackground = true }.Start();
        return client;

        void Answer()
        {
            var bytes = new byte[1 << 16];
            while (server.Receive(bytes) is > 0 and var count) server.Send(bytes.AsSpan(0, count));
        }
    }
}
