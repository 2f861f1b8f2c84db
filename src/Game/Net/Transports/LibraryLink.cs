using System.Net;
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
            IPv6Enabled = false,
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

    public override void Start() => QelTaskRunner.StartThread(Run);

    public override void Send(ReadOnlySpan<byte> head, NetPacket message) =>
        server?.Send([.. head, .. message.Bytes], LibraryChannels.Of(message.Channel), DeliveryMethod.ReliableOrdered);

    /// <summary>The library would hold messages back for up to 15 ms.</summary>
    public override void Flush() => manager.TriggerUpdate();

    /// <summary>Without a word to the server. The library waits for its own threads here, and may be calling from one of them.</summary>
    protected override void Release() => Task.Run(() => manager.Stop(false));

    void Run()
    {
        try
        {
            var address = HostAddress.Find(Host);
            manager.Start();
            manager.Connect(new IPEndPoint(address, Port), password);
        }
        catch (Exception e)
        {
            End("建立连接失败:" + e.Message);
        }
    }
}
