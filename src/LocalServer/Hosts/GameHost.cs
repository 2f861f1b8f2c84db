using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Keepfall.LocalServer;

/// <summary>The game server's door: TCP connections on this machine.</summary>
sealed class GameHost : IDisposable
{
    /// <summary>A client that doesn't read for this long, in ms, is cut off: the others wait for it.</summary>
    const int SendTimeout = 2000;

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

    /// <summary>Where the player is connected, or null.</summary>
    public Session? Find(int userId) => sessions.Values.FirstOrDefault(session => session.Player?.Id == userId);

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
        var frames = new TcpFrames(socket);
        var session = new Session(peers, message => frames.Send(message));
        sessions[socket] = session;
        try
        {
            frames.Receive(message => session.Receive(message));
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // the client is gone
        }
        sessions.TryRemove(socket, out _);
        socket.Dispose();
    }
}
