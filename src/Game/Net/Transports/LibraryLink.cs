using System.Net;
using LiteNetLib;

namespace Keepfall.Game;

sealed class LibraryLink : NetLink
{
    const int LostAfter = 30000; // ms

    readonly NetManager manager;
    readonly string password;
    volatile NetPeer? server;

    public LibraryLink(string host, int port, string password) : base(host, port)
    {
        this.password = password;
        var events = new EventBasedNetListener();
        manager = LibraryManager.Create(events, LostAfter);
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

    /// <summary>Without this call the library holds messages back for up to 15 ms.</summary>
    public override void Flush() => manager.TriggerUpdate();

    /// <summary>Stops without notifying the server. Runs as a task because Stop waits for the library's threads, and one of them may be calling.</summary>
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
