using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Keepfall.LocalServer;

/// <summary>Accepts TCP connections to the game server.</summary>
sealed class GameHost : IDisposable
{
    readonly GameServer server;
    readonly TcpListener listener;
    readonly ConcurrentDictionary<GameConnection, bool> open = [];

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
        foreach (var connection in open.Keys) connection.Dispose();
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
        using var connection = new GameConnection(server, socket);
        open[connection] = true;
        connection.Serve();
        open.TryRemove(connection, out _);
    }
}
