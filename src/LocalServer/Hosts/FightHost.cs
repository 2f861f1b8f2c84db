using System.Diagnostics;
using System.Net;
using LiteNetLib;

namespace Keepfall.LocalServer;

/// <summary>Accepts connections to the fight server: reliable datagrams, from clients that know the key.</summary>
sealed class FightHost : IDisposable
{
    /// <summary>Bytes in front of a client's message: an identifier and the player's id.</summary>
    const int HeadLength = 5;

    /// <summary>In ms, between two ticks of the duel clock.</summary>
    const int Tick = 20;

    /// <summary>Packets that may wait for a client. Beyond that it is cut off.</summary>
    const int MostWaiting = 20_000;

    readonly NetManager manager;
    readonly Thread clock;
    volatile bool stopped;

    public FightHost(GameServer server, IPEndPoint endPoint)
    {
        var events = new EventBasedNetListener();
        manager = new NetManager(events) { UnsyncedEvents = true, AutoRecycle = true, IPv6Enabled = false, ChannelsCount = LibraryChannels.Count };
        events.ConnectionRequestEvent += request => request.AcceptIfKey(server.Options.Key);
        events.PeerConnectedEvent += peer => peer.Tag = new Session(server, message => Send(peer, message), Service.Fight | Service.Chat) { Address = peer.Address };
        events.PeerDisconnectedEvent += (peer, _) => (peer.Tag as Session)?.Close();
        events.NetworkReceiveEvent += (peer, reader, _, _) => ((Session)peer.Tag).Receive(reader.GetRemainingBytes(), HeadLength);
        if (!manager.Start(endPoint.Address, IPAddress.IPv6Loopback, endPoint.Port)) throw new IOException($"The fight server can't use {endPoint}.");
        server.Duels.PortFor = _ => Port;
        clock = new(() => KeepTime(server.Duels)) { IsBackground = true, Name = "duel clock" };
        clock.Start();
    }

    public int Port => manager.LocalPort;

    public void Dispose()
    {
        stopped = true;
        clock.Join();
        manager.Stop();
    }

    void Send(NetPeer peer, byte[] message)
    {
        if (peer.GetPacketsCountInReliableQueue(0, ordered: true) > MostWaiting) manager.DisconnectPeerForce(peer);
        else peer.Send([QelNativeUdpClient.Message, .. message], DeliveryMethod.ReliableOrdered);
        manager.TriggerUpdate();
    }

    void KeepTime(DuelHall hall)
    {
        for (var last = Stopwatch.GetTimestamp(); !stopped; Thread.Sleep(Tick))
        {
            var now = Stopwatch.GetTimestamp();
            if (hall.Speed > 0) hall.Advance(Stopwatch.GetElapsedTime(last, now).TotalSeconds * hall.Speed);
            last = now;
        }
    }
}
