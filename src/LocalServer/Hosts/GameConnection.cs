using System.Net.Sockets;

namespace Keepfall.LocalServer;

/// <summary>One client's connection to the game server.</summary>
sealed class GameConnection : IDisposable
{
    /// <summary>In ms. A client that reads nothing for this long is cut off.</summary>
    const int SendTimeout = 2000;

    /// <summary>In seconds. A client whose machine or network is gone says no goodbye: it is cut off after the silence and the unanswered probes.</summary>
    const int Silence = 30, ProbeInterval = 5, Probes = 4;

    readonly GameServer server;
    readonly Socket socket;
    readonly Visitor visitor;
    readonly TcpFrames frames;
    readonly Outbox outbox;
    readonly Session session;

    public GameConnection(GameServer server, Socket socket, Visitor visitor)
    {
        (this.server, this.socket, this.visitor) = (server, socket, visitor);
        frames = new(socket);
        outbox = new(frames, socket.Dispose);
        session = new(server, outbox.Add) { Address = visitor.Address };
    }

    /// <summary>Begins to carry out the client's calls, on a thread of its own.</summary>
    /// <param name="ended">Called once the client is gone or cut off.</param>
    public void Start(Action ended)
    {
        outbox.Start();
        _ = CutOffStranger();
        _ = QelTaskRunner.StartThread(() => Serve(ended), TaskCreationOptions.LongRunning);
    }

    public void Dispose()
    {
        outbox.Stop();
        socket.Dispose();
    }

    void Serve(Action ended)
    {
        try
        {
            socket.NoDelay = true;
            socket.SendTimeout = SendTimeout;
            socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
            ProbeWith(SocketOptionName.TcpKeepAliveTime, Silence);
            ProbeWith(SocketOptionName.TcpKeepAliveInterval, ProbeInterval);
            ProbeWith(SocketOptionName.TcpKeepAliveRetryCount, Probes);
            frames.Receive(Receive);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // the client is gone
        }
        finally
        {
            session.Close();
            ended();
        }
    }

    void ProbeWith(SocketOptionName option, int value)
    {
        try
        {
            socket.SetSocketOption(SocketOptionLevel.Tcp, option, value);
        }
        catch (SocketException e) when (e.SocketErrorCode is SocketError.ProtocolOption or SocketError.OperationNotSupported)
        {
            // Not every system lets a program choose; it then uses its own values.
        }
    }

    void Receive(byte[] message)
    {
        TimeSpan? pause = null;
        outbox.Answer(() =>
        {
            visitor.Line.Wait();
            try
            {
                pause = session.Receive(message);
            }
            finally
            {
                visitor.Line.Release();
            }
        });
        if (pause is not { } time) socket.Dispose();
        else if (time > TimeSpan.Zero)
        {
            frames.Flush();
            Thread.Sleep(time);
        }
    }

    async Task CutOffStranger()
    {
        await Task.Delay(Visitors.LoginTime, server.Options.Time).ConfigureAwait(false);
        if (session.PlayerId == 0) socket.Dispose();
    }
}
