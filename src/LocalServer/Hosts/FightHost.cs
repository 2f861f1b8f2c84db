using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using LiteNetLib;

namespace Keepfall.LocalServer;

/// <summary>Accepts connections to the fight server: reliable datagrams, from clients that know the key.</summary>
sealed class FightHost : IDisposable
{
    /// <summary>In ms, between two ticks of the duel clock.</summary>
    const int Tick = 20;

    /// <summary>In ms. A busy machine may keep a client or this server silent for longer than the library's 5 s.</summary>
    const int LostAfter = 10_000;

    /// <summary>Of one message in either direction, each of about a kilobyte. Whoever watches or comes back late gets all that both sides have sent.</summary>
    const int MostFragments = 2 * Relay.MostStored / 900;

    /// <summary>Packets of at most 1.4 KB that may wait for the clients of an address: what several friends get who come back late to a fight.</summary>
    const int MostWaiting = 12_000;

    /// <summary>With fewer for a client, nobody counts those of its address. Mostly none wait.</summary>
    const int FewWaiting = 50;

    /// <summary>
    /// New connections of an address. All from which nobody plays count as one, since they may be made up: the library keeps a few kilobytes for each
    /// connection until it has been silent for <see cref="LostAfter"/>.
    /// </summary>
    static readonly Limit arrivals = new(500, TimeSpan.FromSeconds(10));

    readonly GameServer server;
    readonly Visitors visitors = new();
    readonly BlockingCollection<FightConnection> newcomers = [];
    readonly NetManager manager;
    readonly Thread clock;
    volatile bool stopped;

    public FightHost(GameServer server, IPEndPoint endPoint)
    {
        this.server = server;
        NetDebug.Logger = new LibraryLog(server.Limits);
        var events = new EventBasedNetListener();
        manager = LibraryManager.Create(events, LostAfter, new DatagramGuard(server.Limits));
        manager.MaxFragmentsCount = MostFragments;
        events.ConnectionRequestEvent += Admit;
        events.PeerDisconnectedEvent += (peer, _) => (peer.Tag as FightConnection)?.End();
        // The library puts a message together without a head.
        events.NetworkReceiveEvent += (peer, reader, _, _) =>
        {
            var connection = (FightConnection)peer.Tag;
            if (connection.Receive(reader.GetRemainingBytes(), wasHeld: reader.UserDataOffset == 0)) newcomers.Add(connection);
        };
        if (!manager.Start(endPoint.Address, IPAddress.IPv6Loopback, endPoint.Port)) throw new IOException($"The fight server can't use {endPoint}.");
        server.Duels.PortFor = _ => Port;
        server.Chats.Port = Port;
        clock = new(() => KeepTime(server.Duels)) { IsBackground = true, Name = "duel clock" };
        clock.Start();
        new Thread(Greet) { IsBackground = true, Name = "newcomers to fights" }.Start();
    }

    public int Port => manager.LocalPort;

    public void Dispose()
    {
        stopped = true;
        clock.Join();
        foreach (var peer in manager) (peer.Tag as FightConnection)?.End();
        manager.Stop();
        newcomers.CompleteAdding();
    }

    void Admit(ConnectionRequest request)
    {
        var address = request.RemoteEndPoint.Address;
        if (!server.Limits.Allows(arrivals, server.IsPlayedFrom(address) ? address : this) || visitors.Admit(address) is not { } visitor) request.RejectForce();
        else if (request.AcceptIfKey(server.Options.Key) is not { } peer) visitors.Leave(visitor);
        else
        {
            var session = new Session(server, message => Send(peer, message), Service.Fight | Service.Chat) { Address = visitor.Address };
            var connection = new FightConnection(session, visitor, () => manager.DisconnectPeerForce(peer), () => visitors.Leave(visitor));
            peer.Tag = connection;
            _ = CutOffStranger(peer, connection);
        }
    }

    /// <summary>Runs on a thread of its own: a busy machine takes long to start the clients', and the library's receives the datagrams of all fights.</summary>
    void Greet()
    {
        foreach (var connection in newcomers.GetConsumingEnumerable())
        {
            try
            {
                connection.Greet();
            }
            catch (Exception e)
            {
                if (server.Limits.AllowsLine(e)) Log.Warning("A client of the fight server can't be let in: " + e.GetBaseException().Message);
            }
        }
    }

    async Task CutOffStranger(NetPeer peer, FightConnection connection)
    {
        await Task.Delay(Visitors.LoginTime, server.Options.Time).ConfigureAwait(false);
        if (!connection.IsLoggedIn) manager.DisconnectPeerForce(peer);
    }

    void Send(NetPeer peer, byte[] message)
    {
        peer.Send([QelNativeUdpClient.Message, .. message], DeliveryMethod.ReliableOrdered);
        manager.TriggerUpdate();
        if (Waiting(peer) > FewWaiting) CutOffGreediest(peer.Address);
    }

    static int Waiting(NetPeer peer) => peer.GetPacketsCountInReliableQueue(0, ordered: true);

    /// <summary>When too many packets wait for an address, the client with the most goes. The others may be honest.</summary>
    void CutOffGreediest(IPAddress address)
    {
        var (sum, most, greediest) = (0, 0, (NetPeer?)null);
        foreach (var peer in manager)
        {
            if (!peer.Address.Equals(address)) continue;
            var waiting = Waiting(peer);
            sum += waiting;
            if (waiting > most) (most, greediest) = (waiting, peer);
        }
        if (sum > MostWaiting) manager.DisconnectPeerForce(greediest);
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
