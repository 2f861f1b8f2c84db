/*
 * Listens on a second loopback address and passes traffic to and from the real server at the same
 * port numbers: web at the given port, game messages over TCP and datagrams at the next. The
 * constructor starts all three, and subclasses override the virtual methods to step in. Accept and
 * PassDatagrams store what clients send, which Said gives back. Everything runs in discarded tasks
 * until Dispose cancels the shared token.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Keepfall.Play.Tests;

/// <summary>Poses as a server: at another address of this machine it passes on what clients and the real one say, and keeps what the clients do.</summary>
/// <remarks>All services of the server are at the same ports on both addresses.</remarks>
class Relay : IDisposable
{
    public const string Host = "127.0.0.2";

    readonly int port;
    readonly CancellationTokenSource stop = new();
    readonly MemoryStream said = new();

    public Relay(int port)
    {
        this.port = port;
        // These virtual calls run before the constructor body of a subclass, so an override may
        // rely only on what field initialisers have set.
        ServeWeb(port);
        Accept(port + 1, PassAnswers);
        ServeDatagrams(port + 1);
    }

    public string Address => $"{Host}:{port}";

    /// <summary>All bytes that clients have sent, a character each.</summary>
    public string Said
    {
        get
        {
            // Latin-1 turns each byte into the character of the same number, so text can be
            // searched for among binary data.
            lock (said) return Encoding.Latin1.GetString(said.ToArray());
        }
    }

    protected CancellationToken Stopped => stop.Token;

    public virtual void Dispose()
    {
        // Cancelling runs the registered callbacks, which close the listeners, so it comes before
        // the source is disposed.
        stop.Cancel();
        stop.Dispose();
        GC.SuppressFinalize(this);
    }

    protected virtual void ServeWeb(int port) => Accept(port, static (server, client, stop) => server.CopyToAsync(client, stop));

    /// <summary>Of fights and chats.</summary>
    protected virtual void ServeDatagrams(int port) => _ = PassDatagrams(new(IPAddress.Loopback, port), new(IPAddress.Parse(Host), port));

    protected virtual Task PassAnswers(Stream server, Stream client, CancellationToken stop) => server.CopyToAsync(client, stop);

    protected void Keep(ReadOnlySpan<byte> bytes)
    {
        lock (said) said.Write(bytes);
    }

    void Accept(int port, Func<Stream, Stream, CancellationToken, Task> passAnswers)
    {
        var listener = new TcpListener(IPAddress.Parse(Host), port);
        listener.Start();
        // Kept in a local because the source throws when asked for its token after Dispose, while
        // a token already taken can still be read.
        var stopped = Stopped;
        stopped.Register(listener.Dispose);
        _ = Run();

        async Task Run()
        {
            while (!stopped.IsCancellationRequested) _ = Serve(await listener.AcceptTcpClientAsync(stopped));
        }

        async Task Serve(TcpClient client)
        {
            using (client)
            using (var server = new TcpClient())
            {
                await server.ConnectAsync(IPAddress.Loopback, port, stopped);
                var (near, far) = (client.GetStream(), server.GetStream());
                // As soon as one direction ends or fails, leaving the using blocks closes both
                // connections, which ends the other direction.
                await Task.WhenAny(passAnswers(far, near, stopped), PassQuestions(near, far));
            }
        }

        async Task PassQuestions(Stream client, Stream server)
        {
            var part = new byte[65536];
            for (int read; (read = await client.ReadAsync(part, stopped)) > 0;)
            {
                // Stored before it is sent on, so Said already has a question when the server acts
                // on it.
                Keep(part.AsSpan(0, read));
                await server.WriteAsync(part.AsMemory(0, read), stopped);
            }
        }
    }

    async Task PassDatagrams(IPEndPoint server, IPEndPoint own)
    {
        using var front = new UdpClient(own);
        Dictionary<IPEndPoint, UdpClient> backs = [];
        var stopped = Stopped;
        while (!stopped.IsCancellationRequested)
        {
            var question = await front.ReceiveAsync(stopped);
            Keep(question.Buffer);
            if (!backs.TryGetValue(question.RemoteEndPoint, out var back))
            {
                // Each client gets a socket on a free port, so that the server can tell the
                // clients apart and its replies find their way back to the right one.
                backs[question.RemoteEndPoint] = back = new(new IPEndPoint(IPAddress.Loopback, 0));
                back.Connect(server);
                _ = PassBack(back, question.RemoteEndPoint);
            }
            await back.SendAsync(question.Buffer, stopped);
        }

        async Task PassBack(UdpClient back, IPEndPoint client)
        {
            while (!stopped.IsCancellationRequested) await front.SendAsync((await back.ReceiveAsync(stopped)).Buffer, client, stopped);
        }
    }
}
