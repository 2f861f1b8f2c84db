using System.Net.Sockets;

namespace Keepfall.Game;

sealed class TcpLink(string host, int port) : NetLink(host, port)
{
    static readonly TimeSpan ConnectTimeout = TimeSpan.FromSeconds(10);

    readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
    volatile TcpFrames? frames;

    public override void Start() => _ = Run();

    public override void Send(ReadOnlySpan<byte> head, byte[] message, char channel) => frames?.Send(head, message);

    protected override void Release() => socket.Dispose();

    async Task Run()
    {
        try
        {
            using (var limit = new CancellationTokenSource(ConnectTimeout))
            {
                var address = await HostAddress.Find(Host, limit.Token).ConfigureAwait(false);
                Log.Info($"TCP开始建立连接 {Host}:{Port}\naddress:{address}");
                await socket.ConnectAsync(address, Port, limit.Token).ConfigureAwait(false);
            }
            Log.Info($"TCP建立连接成功 {Host}:{Port}");
            frames = new TcpFrames(socket);
            Opened();
            await frames.Receive(Received).ConfigureAwait(false);
            End("连接断开");
        }
        catch (Exception e)
        {
            End((frames is null ? "建立连接失败:" : "连接断开:") + e.Message);
        }
    }
}
