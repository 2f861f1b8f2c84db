using LiteNetLib;

namespace Keepfall.Game;

sealed class LibraryLink : NetLink
{
    const int LostAfter = 30000;

    readonly NetManager manager;
    readonly string password;
    volatile NetPeer? server;

    public LibraryLink(string host, int port, string password) : base(host, port)
    {
        this.password = password;
        var events = new EventBasedNetListener();
        manager = new NetManager(events)
        {
            UnsyncedEvents = true,
            AutoRecycle = true,
            DisconnectTimeout = LostAfter,
            ChannelsCount = LibraryChannels.Count,
        };
        events.PeerConnectedEvent += peer =>
        {
            server = peer;
            Opened();
        };
        events.NetworkReceiveEvent += (_, reader, _, _) => Received(reader.GetRemainingBytes());
        events.PeerDisconnectedEvent += (_, info) => End($"{(server is null ? "建立连接失败" : "连接断开")}:{info.Reason}");
    }

    public override void Start()
    {
        _ = Run();

        async Task Run()
        {
            try
            {
                var address = await HostAddress.Find(Host, CancellationToken.None).ConfigureAwait(false);
                manager.Start();
                manager.Connect(new System.Net.IPEndPoint(address, Port), password);
            }
            catch (Exception e)
            {
                End("建立连接失败:" + e.Message);
            }
        }
    }

    public override void Send(ReadOnlySpan<byte> head, byte[] message, char channel)
    {
        if (server is not { } peer) return;
        peer.Send([.. head, .. message], LibraryChannels.Of(channel), DeliveryMethod.ReliableOrdered);
        manager.TriggerUpdate(); // the library would hold it back for up to 15 ms
    }

    /// <summary>Without a word to the server. The library waits for its own threads here, and may be calling from one of them.</summary>
    protected override void Release() => Task.Run(() => manager.Stop(false));
}
