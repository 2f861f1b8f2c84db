using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Keepfall.Game;

/// <summary>
/// One UDP socket with its connections: either the one that <see cref="Connect"/> requested, or all that were accepted after
/// <see cref="Listen"/>. A connection only gets datagrams from the address of its own peer.
/// </summary>
public sealed class QelUdpListener(Action<Action> newThread, Action<int> sleep, int mtu, TimeProvider? time = null) : IDisposable
{
    /// <summary>Milliseconds after which an accepted connection without confirmation is dropped.</summary>
    const int ConfirmTimeout = 10000;
    const int MaxUnconfirmed = 256;
    const int HeadLength = 5;
    const int LargestDatagram = 65535;

    static int lastId;

    readonly TimeProvider time = time ?? TimeProvider.System;
    readonly ConcurrentDictionary<int, Peer> allClients = [];
    readonly CancellationTokenSource stopped = new();
    Socket? sock;

    sealed record Peer(QelUDPClient Client, IPEndPoint Address, long Since);

    /// <summary>Raised for errors while receiving or handling a datagram. The connections stay open.</summary>
    public event Action<Exception>? OnException;

    /// <summary>Raised when an accepted connection is open.</summary>
    public event Action<QelUDPClient>? OnAccept;

    /// <summary>The number of connections, confirmed or not.</summary>
    public int Count => allClients.Count;

    /// <summary>Requests a connection and blocks until it is open. Returns null if nobody answers.</summary>
    /// <param name="prepare">Runs before anything can arrive on the connection, to add event handlers.</param>
    /// <param name="retry">How many requests are sent.</param>
    /// <param name="rate">Milliseconds between two requests.</param>
    public QelUDPClient? Connect(IPAddress host, int port, NetDeliveryMethod mode, Action<QelUDPClient>? prepare = null, int retry = 5, int rate = 500)
    {
        var server = new IPEndPoint(host, port);
        var socket = Start();
        socket.Connect(server);
        var opened = new ManualResetEventSlim();
        var client = Add(mode, server);
        client.OnConnect += Signal;
        prepare?.Invoke(client);
        _ = ReceiveLoop(socket);

        var request = new DatagramWriter(stackalloc byte[HeadLength + 1], UdpDatagramType.Connect, client.id);
        request.Byte((byte)mode);
        for (var i = 0; i < retry && !client.open; i++)
        {
            TrySend(request.Written, server); // the server may not be up yet
            opened.Wait(rate, stopped.Token);
        }
        client.OnConnect -= Signal;
        return client.open ? client : null;

        void Signal(QelUDPClient _) => opened.Set();
    }

    /// <summary>Accepts connections at an address. Port 0 takes a free one. Returns the port.</summary>
    public int Listen(IPAddress address, int port)
    {
        var socket = Start();
        socket.Bind(new IPEndPoint(address, port));
        _ = ReceiveLoop(socket);
        return ((IPEndPoint)socket.LocalEndPoint!).Port;
    }

    /// <summary>Notifies all peers and closes the connections and the socket.</summary>
    public void Dispose()
    {
        if (stopped.IsCancellationRequested)
            return;
        stopped.Cancel();
        foreach (var (id, peer) in allClients)
        {
            if (peer.Client.open)
                TrySend(Reset(id), peer.Address);
            peer.Client.Close();
        }
        sock?.Dispose();
    }

    /// <summary>Handles one datagram. Errors are reported, and the datagram is dropped.</summary>
    public void ReciveData(ReadOnlySpan<byte> datagram, IPEndPoint from)
    {
        try
        {
            Handle(new DatagramReader(datagram), from);
        }
        catch (Exception e)
        {
            OnException?.Invoke(e);
        }
    }

    Socket Start()
    {
        if (sock != null)
            throw new InvalidOperationException("重复启动");
        return sock = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
    }

    async Task ReceiveLoop(Socket socket)
    {
        var buffer = GC.AllocateUninitializedArray<byte>(LargestDatagram, pinned: true);
        EndPoint any = new IPEndPoint(IPAddress.Any, 0);
        while (!stopped.IsCancellationRequested)
        {
            try
            {
                var received = await socket.ReceiveFromAsync(buffer, SocketFlags.None, any, stopped.Token).ConfigureAwait(false);
                ReciveData(buffer.AsSpan(0, received.ReceivedBytes), (IPEndPoint)received.RemoteEndPoint);
            }
            catch (Exception e) when (!stopped.IsCancellationRequested)
            {
                OnException?.Invoke(e); // such as an ICMP message that the peer's port is closed
            }
            catch (Exception)
            {
                return;
            }
        }
    }

    void Handle(DatagramReader reader, IPEndPoint from)
    {
        var kind = (UdpDatagramType)reader.Byte();
        var id = reader.Int();
        if (kind == UdpDatagramType.Connect)
            Accept(id, (NetDeliveryMethod)reader.Byte(), from);
        else if (kind == UdpDatagramType.Reset)
            FindByRemoteId(id, from)?.Close();
        else if (!Enum.IsDefined(kind))
            throw new InvalidDataException($"A datagram of the unknown kind {kind}.");
        else if (!allClients.TryGetValue(id, out var peer) || !peer.Address.Equals(from))
            TrySend(Reset(id), from);
        else
            Handle(peer.Client, kind, reader);
    }

    void Handle(QelUDPClient client, UdpDatagramType kind, DatagramReader reader)
    {
        if (kind == UdpDatagramType.ConnectReply)
        {
            var remote = reader.Int();
            if (client.remote_id != 0 && client.remote_id != remote)
                return; // the answer to a repeated request; the first answer counts
            client.remote_id = remote;
            Send(new DatagramWriter(stackalloc byte[HeadLength], UdpDatagramType.ConnectConfirm, remote).Written, allClients[client.id].Address);
            client.Open();
            return;
        }
        if (!client.open)
        {
            // Data also confirms a connection, in case the confirmation was lost.
            if (client.remote_id == 0)
                throw new InvalidDataException($"A datagram of kind {kind} before the reply to the connection request.");
            client.Open();
            OnAccept?.Invoke(client);
        }
        if (kind != UdpDatagramType.ConnectConfirm)
            client.Recive(reader, kind);
    }

    /// <summary>Answers a connection request. A repeated request gets the same connection.</summary>
    void Accept(int remoteId, NetDeliveryMethod mode, IPEndPoint from)
    {
        var client = FindByRemoteId(remoteId, from);
        if (client == null)
        {
            ForgetUnconfirmed();
            client = Add(mode, from);
            client.remote_id = remoteId;
        }
        var reply = new DatagramWriter(stackalloc byte[HeadLength + 4], UdpDatagramType.ConnectReply, remoteId);
        reply.Int(client.id);
        Send(reply.Written, from);
    }

    void ForgetUnconfirmed()
    {
        var oldest = Now - ConfirmTimeout;
        var waiting = 0;
        foreach (var (id, peer) in allClients)
        {
            if (peer.Client.open)
                continue;
            if (peer.Since < oldest)
                allClients.TryRemove(id, out _);
            else if (++waiting == MaxUnconfirmed)
                throw new InvalidDataException("Too many connection requests at once.");
        }
    }

    long Now => (long)time.GetElapsedTime(0).TotalMilliseconds;

    QelUDPClient Add(NetDeliveryMethod mode, IPEndPoint address)
    {
        while (true)
        {
            var client = new QelUDPClient(NextId(), mtu - HeadLength, mode, newThread, sleep, time);
            if (!allClients.TryAdd(client.id, new Peer(client, address, Now)))
                continue;
            client.OnSend += (_, datagram) => Send(datagram, address);
            client.OnClose += closed => allClients.TryRemove(closed.id, out _);
            client.OnException += e => OnException?.Invoke(e);
            return client;
        }
    }

    /// <summary>Ids start at 1, and start again there before they would become negative.</summary>
    static int NextId()
    {
        while (true)
        {
            var last = Volatile.Read(ref lastId);
            var next = last >= int.MaxValue - 1 ? 1 : last + 1;
            if (Interlocked.CompareExchange(ref lastId, next, last) == last)
                return next;
        }
    }

    QelUDPClient? FindByRemoteId(int remoteId, IPEndPoint from)
    {
        foreach (var (_, peer) in allClients)
        {
            if (peer.Client.remote_id == remoteId && peer.Address.Equals(from))
                return peer.Client;
        }
        return null;
    }

    void Send(ReadOnlySpan<byte> datagram, IPEndPoint to)
    {
        var socket = sock ?? throw new InvalidOperationException("还没有启动");
        if (socket.Connected)
            socket.Send(datagram);
        else
            socket.SendTo(datagram, to);
    }

    void TrySend(ReadOnlySpan<byte> datagram, IPEndPoint to)
    {
        try
        {
            Send(datagram, to);
        }
        catch (SocketException e)
        {
            OnException?.Invoke(e);
        }
    }

    static ReadOnlySpan<byte> Reset(int id) => new DatagramWriter(new byte[HeadLength], UdpDatagramType.Reset, id).Written;
}
