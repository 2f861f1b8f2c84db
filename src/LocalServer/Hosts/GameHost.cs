/*
 * Listens on a TCP port and makes a GameConnection of each accepted socket. The constructor starts
 * a loop that hands sockets to Welcome, which asks for a place by address, lists the connection
 * and starts it. Leave, given to the connection as its callback, undoes this. Drop closes the
 * listed connections but goes on accepting; Dispose ends both.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Keepfall.LocalServer;

/// <summary>Accepts TCP connections to the game server.</summary>
sealed class GameHost : IDisposable
{
    /// <summary>After a failure to accept, such as too many open files.</summary>
    static readonly TimeSpan pause = TimeSpan.FromSeconds(1);

    readonly GameServer server;
    readonly TcpListener listener;
    readonly Visitors visitors = new();
    readonly ConcurrentDictionary<GameConnection, bool> open = [];
    volatile bool stopped;

    public GameHost(GameServer server, IPEndPoint endPoint)
    {
        this.server = server;
        listener = new TcpListener(endPoint);
        listener.Start();
        // Read back after Start, because with port 0 the system picks the number.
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
        // Set before the listener closes: the waiting accept then throws, and the loop ends only
        // if it finds the flag set.
        stopped = true;
        listener.Dispose();
        Drop();
    }

    async Task Accept()
    {
        while (!stopped)
        {
            try
            {
                Welcome(await listener.AcceptSocketAsync().ConfigureAwait(false));
            }
            catch (Exception e)
            {
                if (stopped) return;
                Log.Warning("A connection to the game server can't be accepted: " + e.Message);
                await Task.Delay(pause).ConfigureAwait(false);
            }
        }
    }

    void Welcome(Socket socket)
    {
        if (visitors.Admit(((IPEndPoint)socket.RemoteEndPoint!).Address) is not { } visitor)
        {
            socket.Dispose();
            return;
        }
        var connection = new GameConnection(server, socket, visitor);
        open[connection] = true;
        try
        {
            connection.Start(() => Leave(connection, visitor));
        }
        catch
        {
            // The exception goes on to Accept, which logs it and pauses, so the place must be
            // given back here.
            Leave(connection, visitor);
            throw;
        }
    }

    void Leave(GameConnection connection, Visitor visitor)
    {
        connection.Dispose();
        open.TryRemove(connection, out _);
        visitors.Leave(visitor);
    }
}
