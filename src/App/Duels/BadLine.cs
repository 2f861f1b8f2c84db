using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Keepfall.Duels;

/// <summary>Passes datagrams between clients and a server on loopback, late and not all of them.</summary>
sealed class BadLine : IDisposable
{
    readonly Socket front = Open();
    readonly IPEndPoint server;
    readonly Func<bool> drops;
    readonly TimeSpan delay;
    readonly Thread pump;

    /// <summary>Each client has a socket of its own towards the server, so that the server can tell them apart.</summary>
    readonly Dictionary<EndPoint, Socket> backs = [];

    readonly Queue<(TimeSpan Due, Socket From, EndPoint To, byte[] Bytes)> underWay = [];
    readonly Stopwatch clock = Stopwatch.StartNew();
    volatile bool stopped;

    /// <param name="delay">Each way.</param>
    /// <param name="drops">Asked for every datagram.</param>
    public BadLine(int serverPort, TimeSpan delay, Func<bool> drops)
    {
        server = new(IPAddress.Loopback, serverPort);
        this.delay = delay;
        this.drops = drops;
        pump = new(Pump) { IsBackground = true };
        pump.Start();
    }

    public int Port => ((IPEndPoint)front.LocalEndPoint!).Port;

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
        for (var buffer = new byte[1 << 16]; !stopped; Thread.Sleep(1))
        {
            try
            {
                while (front.Available > 0)
                {
                    EndPoint client = server;
                    var length = front.ReceiveFrom(buffer, ref client);
                    Pass(backs.GetValueOrDefault(client) ?? (backs[client] = Open()), server, buffer[..length]);
                }
                foreach (var (client, back) in backs)
                    while (back.Available > 0) Pass(front, client, buffer[..back.Receive(buffer)]);
                while (underWay.TryPeek(out var next) && next.Due <= clock.Elapsed) underWay.Dequeue().From.SendTo(next.Bytes, next.To);
            }
            catch (SocketException)
            {
                // A client has closed its port: one more lost datagram.
            }
        }
    }

    void Pass(Socket from, EndPoint to, byte[] bytes)
    {
        if (!drops()) underWay.Enqueue((clock.Elapsed + delay, from, to, bytes));
    }
}
