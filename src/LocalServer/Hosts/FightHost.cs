using System.Net;
using LiteNetLib;

namespace Keepfall.LocalServer;

/// <summary>The fight server's door: reliable datagrams, for clients that know the key.</summary>
sealed class FightHost : IDisposable
{
    /// <summary>In front of a client's message: an identifier byte and the player's id.</summary>
    const int HeadLength = 5;

    readonly NetManager manager;

    public FightHost(GameServer server, IPEndPoint endPoint)
    {
        var events = new EventBasedNetListener();
        manager = new NetManager(events) { UnsyncedEvents = true, AutoRecycle = true, IPv6Enabled = false, ChannelsCount = LibraryChannels.Count };
        events.ConnectionRequestEvent += request => request.AcceptIfKey(server.Options.Key);
        events.PeerConnectedEvent += peer => peer.Tag = new Session(server, message =>
        {
            peer.Send([QelNativeUdpClient.Message, .. message], DeliveryMethod.ReliableOrdered);
            manager.TriggerUpdate();
        }, isGame: false);
        events.NetworkReceiveEvent += (peer, reader, _, _) => ((Session)peer.Tag).Receive(reader.GetRemainingBytes(), HeadLength);
        if (!manager.Start(endPoint.Address, IPAddress.IPv6Loopback, endPoint.Port)) throw new IOException($"The fight server can't use {endPoint}.");
    }

    public int Port => manager.LocalPort;

    public void Dispose() => manager.Stop();
}
