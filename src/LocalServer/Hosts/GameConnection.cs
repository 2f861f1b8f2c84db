using System.Net;
using System.Net.Sockets;

namespace Keepfall.LocalServer;

/// <summary>One client's connection to the game server.</summary>
sealed class GameConnection : IDisposable
{
    /// <summary>In ms. A client that reads nothing for this long is cut off.</summary>
    const int SendTimeout = 2000;

    /// <summary>In seconds. A client whose machine or network is gone says no goodbye: it is cut off after the silence and the unanswered probes.</summary>
    const int Silence = 30, ProbeInterval = 5, Probes = 4;

    readonly Socket socket;
    readonly TcpFrames frames;
    readonly Outbox outbox;

    public GameConnection(GameServer server, Socket socket)
    {
        this.socket = socket;
        socket.NoDelay = true;
        socket.SendTimeout = SendTimeout;
        socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
        socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, Silence);
        socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveInterval, ProbeInterval);
        socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveRetryCount, Probes);
        frames = new(socket);
        outbox = new(frames, socket.Dispose);
        Session = new(server, outbox.Add) { Address = ((IPEndPoint)socket.RemoteEndPoint!).Address };
    }

    public Session Session { get; }

    /// <summary>Carries out the client's calls until the connection ends.</summary>
    public void Serve()
    {
        outbox.Start();
        try
        {
            frames.Receive(message => outbox.Answer(() => Session.Receive(message)));
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // the client is gone
        }
        Session.Close();
        outbox.Stop();
        socket.Dispose();
    }

    public void Dispose() => socket.Dispose();
}
