using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Keepfall.LocalServer;

/// <summary>Accepts TCP connections to the game server.</summary>
sealed class GameHost : IDisposable
{
    /// <summary>In ms. A client that reads nothing for this long is cut off, because sending to it holds up all the others.</summary>
    const int SendTimeout = 2000;

    /// <summary>In seconds. A client whose machine or network is gone says no goodbye: it is cut off after the silence and the unanswered probes.</summary>
    const int Silence = 30, ProbeInterval = 5, Probes = 4;

    readonly GameServer server;
    readonly TcpListener listener;
    readonly ConcurrentDictionary<Socket, Session> sessions = [];

    public GameHost(GameServer server, IPEndPoint endPoint)
    {
        this.server = server;
        listener = new TcpListener(endPoint);
        listener.Start();
        Port = ((IPEndPoint)listener.LocalEndpoint).Port;
        _ = Accept();
    }

    public int Port { get; }

    public void Drop()
    {
        foreach (var socket in sessions.Keys) socket.Dispose();
    }

    public void Dispose()
    {
        listener.Dispose();
        Drop();
    }

    async Task Accept()
    {
        try
        {
            while (true)
            {
                var socket = await listener.AcceptSocketAsync().ConfigureAwait(false);
                _ = QelTaskRunner.StartThread(() => Serve(socket), TaskCreationOptions.LongRunning);
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException)
        {
            // stopped
        }
    }

    void Serve(Socket socket)
    {
        socket.NoDelay = true;
        socket.SendTimeout = SendTimeout;
        socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
        socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, Silence);
        socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveInterval, ProbeInterval);
        socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveRetryCount, Probes);
        var frames = new TcpFrames(socket);
        var session = new Session(server, message => frames.Send(message)) { Address = (socket.RemoteEndPoint as IPEndPoint)?.Address };
        sessions[socket] = session;
        try
        {
            frames.Receive(message => session.Receive(message));
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // the client is gone
        }
        session.Close();
        sessions.TryRemove(socket, out _);
        socket.Dispose();
    }
}
