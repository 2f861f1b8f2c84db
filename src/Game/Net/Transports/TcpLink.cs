/*
 * Runs one TCP connection on a single long-running thread, which resolves the host, connects and
 * then reads frames until the stream ends. Other threads send through the frames object, which
 * exists only once the connection stands; messages sent earlier are dropped.
 */
using System.Net.Sockets;

namespace Keepfall.Game;

sealed class TcpLink(string host, int port) : NetLink(host, port)
{
    const int ConnectTimeout = 10000; // ms

    readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
    volatile TcpFrames? frames;

    public override void Start() => QelTaskRunner.StartThread(Run, TaskCreationOptions.LongRunning);

    public override void Send(ReadOnlySpan<byte> head, NetPacket message) => frames?.Add(head, message.Bytes);

    public override void Flush() => frames?.Flush();

    /// <summary>Sent messages still arrive. The shutdown also ends <see cref="Run"/>, which then closes the socket.</summary>
    protected override void Release()
    {
        try
        {
            socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            socket.Dispose(); // still connecting, or broken
        }
    }

    void Run()
    {
        try
        {
            var address = HostAddress.Find(Host);
            Log.Info($"TCP开始建立连接 {Host}:{Port}\naddress:{address}");
            // Connect blocks, so after 10 seconds the timer calls End, whose Release finds the
            // socket unconnected and disposes it. Connect then throws, and the End in the catch
            // does nothing because the link is already over.
            using (new Timer(_ => End("建立连接超时"), null, ConnectTimeout, Timeout.Infinite)) socket.Connect(address, Port);
            Log.Info($"TCP建立连接成功 {Host}:{Port}");
            // Set before Opened, so that a message sent from that callback isn't dropped.
            frames = new TcpFrames(socket);
            Opened();
            frames.Receive(Received);
            End("连接断开");
        }
        catch (Exception e)
        {
            End((frames is null ? "建立连接失败:" : "连接断开:") + e.Message);
        }
        socket.Dispose();
    }
}
