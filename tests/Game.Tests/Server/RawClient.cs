using System.Collections;
using System.Net;
using System.Net.Sockets;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>A connection to the game server that does what it likes: it reads nothing unless it is told to.</summary>
sealed class RawClient : IDisposable
{
    readonly Socket socket = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, ReceiveTimeout = 60_000 };
    readonly TcpFrames frames;

    public RawClient(string from = "127.0.0.1")
    {
        socket.Bind(new IPEndPoint(IPAddress.Parse(from), 0));
        frames = new(socket);
    }

    public void Connect(LocalPeers peers) => socket.Connect(IPAddress.Loopback, peers.GamePort);

    /// <summary>Logs a new player in, and returns his id.</summary>
    public int LogIn(GameServer server, string account)
    {
        var id = server.Transact(realm => realm.Accounts.LogIn(account, "secret").Id);
        Send("Auth", new Hashtable { ["uid"] = id, ["subid"] = server.Tickets.Issue(id, account), ["token"] = account });
        var isIn = SpinWait.SpinUntil(() => server.Transact(realm => realm.GetPlayer(id).IsOnline), TimeSpan.FromMinutes(1));
        return isIn ? id : throw new TimeoutException(account + " can't log in.");
    }

    public void Send(string method, params object?[] arguments)
    {
        using var writer = new QelStreamWriter();
        frames.Send(writer.ObjectToBytes(new Hashtable { [(byte)0] = arguments, [(byte)1] = method, [(byte)2] = "answer" }));
    }

    /// <summary>The server has closed the connection, once what it sent before is read.</summary>
    public bool IsCutOff()
    {
        try
        {
            for (var bytes = new byte[1 << 16]; socket.Receive(bytes) > 0;) { }
            return true;
        }
        catch (SocketException e)
        {
            return e.SocketErrorCode != SocketError.TimedOut;
        }
    }

    public void Dispose() => socket.Dispose();
}
