using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Keepfall.Duels;

/// <summary>Simulates a bad connection: passes datagrams between a client and a server on loopback, with a delay and losses.</summary>
sealed class BadLine : IDisposable
{
    /// <summary>Microseconds that the pump waits for a datagram while others are under way, and while none is.</summary>
    const int BusyWait = 3000, IdleWait = 50_000;

    /// <summary>Real seconds after which a cut ends, however slow the game is: after 5 the transport stops trying to connect.</summary>
    const double LongestCut = 4;

    readonly Socket front = Open();
    readonly IPEndPoint server;
    readonly int loss;
    readonly double delay;
    readonly Random dice;
    readonly Thread pump;

    /// <summary>Each connection of the client has a socket of its own towards the server, so that the server can tell them apart.</summary>
    readonly Dictionary<EndPoint, Socket> backs = [];

    readonly Queue<(double Sent, long RealSent, Socket From, EndPoint To, byte[] Bytes)> underWay = [];
    volatile bool stopped;

    /// <summary>The real time at which the running cut began, or 0.</summary>
    long cutAt;

    /// <param name="loss">Percent.</param>
    /// <param name="delay">Seconds each way.</param>
    public BadLine(int serverPort, int loss, double delay, int seed)
    {
        server = new(IPAddress.Loopback, serverPort);
        this.loss = loss;
        this.delay = delay;
        dice = new(seed);
        pump = new(Pump) { IsBackground = true };
        pump.Start();
    }

    public int Port => ((IPEndPoint)front.LocalEndPoint!).Port;

    /// <summary>Game time in seconds.</summary>
    public double Now { get; set; }

    /// <summary>While true, all datagrams are lost.</summary>
    public bool IsCut
    {
        get => Volatile.Read(ref cutAt) is not 0 and var begin && Stopwatch.GetElapsedTime(begin).TotalSeconds < LongestCut;
        set => Volatile.Write(ref cutAt, value ? Stopwatch.GetTimestamp() : 0);
    }

    public void Dispose()
    {
        stopped = true;
        pump.Join();
        foreach (var socket in backs.Values.Append(front)) socket.Dispose();
    }

    static Socket Open()
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return socket;
    }

    void Pump()
    {
        var buffer = new byte[1 << 16];
        while (!stopped)
        {
            try
            {
                Socket.Select(backs.Values.Append(front).ToList(), null, null, underWay.Count > 0 ? BusyWait : IdleWait);
                while (front.Available > 0)
                {
                    EndPoint client = server;
                    var length = front.ReceiveFrom(buffer, ref client);
                    Pass(backs.GetValueOrDefault(client) ?? (backs[client] = Open()), server, buffer[..length]);
                }
                foreach (var (client, back) in backs)
                    while (back.Available > 0) Pass(front, client, buffer[..back.Receive(buffer)]);
                // Also by real time: while a client holds the game's clock, the connections' pings must go on.
                while (underWay.TryPeek(out var next) && Math.Max(Now - next.Sent, Stopwatch.GetElapsedTime(next.RealSent).TotalSeconds) >= delay)
                    underWay.Dequeue().From.SendTo(next.Bytes, next.To);
            }
            catch (SocketException)
            {
                // A client has closed its port: one more lost datagram.
            }
        }
    }

    void Pass(Socket from, EndPoint to, byte[] bytes)
    {
        if (!IsCut && dice.Next(100) >= loss) underWay.Enqueue((Now, Stopwatch.GetTimestamp(), from, to, bytes));
    }
}
