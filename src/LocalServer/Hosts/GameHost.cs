using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Keepfall.LocalServer;

/// <summary>The game server's door: TCP connections on this machine.</summary>
sealed class GameHost : IDisposable
{
    readonly LocalPeers peers;
    readonly TcpListener listener;
    readonly ConcurrentDictionary<Socket, Session> sessions = [];

    public GameHost(LocalPeers peers, int port)
    {
        this.peers = peers;
        listener = new TcpListener(IPAddress.Loopback, port);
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
            while (true) _ = Serve(await listener.AcceptSocketAsync().ConfigureAwait(false));
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException)
        {
            // stopped
        }
    }

    async Task Serve(Socket socket)
    {
        socket.NoDelay = true;
        var frames = new TcpFrames(socket);
        var session = new Session(peers, message => frames.Send([], message));
        sessions[socket] = session;
        try
        {
            await frames.Receive(message => session.Receive(message)).ConfigureAwait(false);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // the client is gone
        }
        sessions.TryRemove(socket, out _);
        socket.Dispose();
    }
}
