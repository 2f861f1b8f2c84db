using System.Buffers;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>
/// One message connection over datagrams. Depending on its mode it acknowledges, resends and orders packets, and splits large messages.
/// It has no socket: datagrams leave through <see cref="OnSend"/> and arrive through <see cref="Recive"/>, which the
/// listener calls for one datagram at a time. All other methods are safe from any thread.
/// </summary>
public sealed class QelUDPClient
{
    public delegate void SendDatagram(QelUDPClient client, ReadOnlySpan<byte> datagram);

    /// <summary>Packets that are further ahead than this are dropped. The peer resends them.</summary>
    public const int MaxAhead = 16384;

    /// <summary>The most pieces that a message, and all unfinished messages together, may have.</summary>
    public const int MaxPieces = 32768;

    const int NumberAndGroup = 8;
    const int NumberAndPiece = 16;

    /// <summary>A packet that isn't acknowledged for this long, in ms, ends the connection.</summary>
    public int clientTimeout = 60000;

    public readonly int id;
    public readonly NetDeliveryMethod netDeliveryMethod;
    public readonly RoundTripEstimate roundTrip = new();

    readonly int mtu;
    readonly Action<Action> newThread;
    readonly Action<int> sleep;
    readonly TimeProvider time;

    readonly Lock sending = new();
    readonly Queue<Packet> packets = [];
    readonly Dictionary<uint, Packet> retryPackets = [];
    uint sendNum;
    uint smallId;

    readonly Dictionary<uint, (PacketGroup Group, byte[] Bytes)?> afterPackets = [];
    readonly Dictionary<uint, SubPackets> allSubPackets = [];
    uint reciveNum;
    int waitingPieces;

    int state;

    public QelUDPClient(int id, int mtu, NetDeliveryMethod mode, Action<Action> newThread, Action<int> sleep, TimeProvider? time = null)
    {
        if (!Enum.IsDefined(mode))
            throw new InvalidDataException($"未实现 {mode}");
        this.id = id;
        this.mtu = mtu;
        netDeliveryMethod = mode;
        this.newThread = newThread;
        this.sleep = sleep;
        this.time = time ?? TimeProvider.System;
        lastRecTick = Now;
    }

    public event Action<QelUDPClient>? OnConnect;

    /// <summary>Raised for each whole message, on the thread that receives.</summary>
    public event Action<QelUDPClient, byte[]>? OnRecive;
    public event SendDatagram? OnSend;
    public event Action<QelUDPClient>? OnClose;
    public event Action<Exception>? OnException;
    public event Action<string>? OnDebug;

    /// <summary>The peer's id for this connection.</summary>
    public int remote_id { get; set; }

    /// <summary>When the peer was last heard from, in ms.</summary>
    public long lastRecTick { get; private set; }

    public bool open => Volatile.Read(ref state) == 1;

    bool Reliable => netDeliveryMethod >= NetDeliveryMethod.ReliableUnordered;

    long Now => (long)time.GetElapsedTime(0).TotalMilliseconds;

    /// <summary>Starts the worker. Only the first call counts; a closed connection doesn't open again.</summary>
    public void Open()
    {
        if (Interlocked.CompareExchange(ref state, 1, 0) != 0)
            return;
        newThread(MyStart);
        OnConnect?.Invoke(this);
    }

    /// <summary>Ends the connection without notifying the peer.</summary>
    public void Close()
    {
        if (Interlocked.Exchange(ref state, 2) == 1)
            OnClose?.Invoke(this);
    }

    /// <summary>Sends one message. The bytes mustn't change afterwards, because they may have to be resent.</summary>
    public void Send(ReadOnlyMemory<byte> message)
    {
        if (Reliable && message.Length > mtu - NumberAndGroup)
            SendBig(message);
        else
            Send(message, PacketGroup.Whole);
    }

    void SendBig(ReadOnlyMemory<byte> message)
    {
        var size = mtu - NumberAndPiece;
        var count = (message.Length + size - 1) / size;
        if (count > MaxPieces)
            throw new ArgumentException($"A message of {message.Length} bytes is too large for this connection.", nameof(message));
        uint group;
        lock (sending)
            group = smallId = PacketNumber.Next(smallId);
        for (var i = 0; i < count; i++)
            Send(message.Slice(i * size, Math.Min(size, message.Length - i * size)), new PacketGroup(group, count, i + 1));
    }

    void Send(ReadOnlyMemory<byte> bytes, PacketGroup group)
    {
        Packet packet;
        lock (sending)
        {
            sendNum = PacketNumber.Next(sendNum);
            packet = new Packet(sendNum, bytes, group);
            if (!open)
            {
                packets.Enqueue(packet);
                return;
            }
            Register(packet);
        }
        Write(packet);
    }

    void Register(Packet packet)
    {
        packet.createTicks = packet.ticks = Now;
        if (Reliable)
            retryPackets[packet.num] = packet;
    }

    void Write(Packet packet)
    {
        var buffer = ArrayPool<byte>.Shared.Rent(packet.bytes.Length + 32);
        var writer = new DatagramWriter(buffer, UdpDatagramType.PSH, remote_id);
        if (netDeliveryMethod != NetDeliveryMethod.Unreliable)
            writer.UInt(packet.num);
        if (Reliable)
            packet.group.Write(ref writer);
        writer.Bytes(packet.bytes.Span);
        OnSend?.Invoke(this, writer.Written);
        ArrayPool<byte>.Shared.Return(buffer);
    }

    /// <summary>The loop of the worker thread.</summary>
    public void MyStart()
    {
        while (open)
            sleep(Pass());
    }

    /// <summary>Sends queued packets, and those that weren't acknowledged in time. Returns the ms until the next pass.</summary>
    public int Pass()
    {
        if (!FindDue())
            Close();
        while (open && TakeNext() is { } packet)
        {
            try
            {
                Write(packet);
            }
            catch (Exception e)
            {
                OnException?.Invoke(e); // the packet will be resent
            }
            sleep(1);
        }
        return roundTrip.Timeout >> 2;
    }

    /// <summary>Queues all packets that must be resent. Returns false if the peer hasn't answered for too long.</summary>
    bool FindDue()
    {
        var now = Now;
        lock (sending)
        {
            foreach (var packet in retryPackets.Values)
            {
                if (now - packet.ticks <= roundTrip.RetryAfter(packet.retryTimes))
                    continue;
                if (now - packet.createTicks >= clientTimeout)
                    return false;
                packet.retryTimes++;
                packet.ticks = now;
                packets.Enqueue(packet);
            }
        }
        return true;
    }

    Packet? TakeNext()
    {
        lock (sending)
        {
            while (packets.TryDequeue(out var packet))
            {
                if (packet.retryTimes == 0)
                    Register(packet);
                else if (!retryPackets.ContainsKey(packet.num))
                    continue; // acknowledged while it waited
                return packet;
            }
        }
        return null;
    }

    /// <summary>Handles one datagram, whose head was already read. Throws if it is malformed, and changes nothing then.</summary>
    public void Recive(DatagramReader reader, UdpDatagramType kind)
    {
        lastRecTick = Now;
        switch (kind)
        {
            case UdpDatagramType.ACK when Reliable:
                ReceiveACK(reader.UInt());
                break;
            case UdpDatagramType.PSH when Reliable:
                ReceiveReliablePSH(ref reader);
                break;
            case UdpDatagramType.PSH when netDeliveryMethod == NetDeliveryMethod.UnreliableSequenced:
                var number = reader.UInt();
                if (PacketNumber.Ahead(reciveNum, number) <= 0)
                    return;
                reciveNum = number;
                Deliver(reader.Rest.ToArray());
                break;
            case UdpDatagramType.PSH:
                Deliver(reader.Rest.ToArray());
                break;
            default:
                throw new InvalidDataException($"A connection in the mode {netDeliveryMethod} takes no datagram of kind {kind}.");
        }
    }

    void ReceiveACK(uint number)
    {
        lock (sending)
        {
            // The acknowledgement of a resent packet may belong to any of its sendings, so it can't measure the round trip.
            if (retryPackets.Remove(number, out var packet) && packet.retryTimes == 0)
                roundTrip.ResetTimeOut((int)(Now - packet.ticks));
        }
    }

    void ReceiveReliablePSH(ref DatagramReader reader)
    {
        var number = reader.UInt();
        var group = PacketGroup.Read(ref reader);
        if (number is 0 or > PacketNumber.Last || group.SmallLength > MaxPieces)
            throw new InvalidDataException($"Packet {number} with a piece of {group.SmallLength}.");
        var ahead = PacketNumber.Ahead(reciveNum, number);
        if (ahead > MaxAhead)
            return;
        // Duplicates are acknowledged too: the first acknowledgement may have been lost.
        Acknowledge(number);
        if (ahead <= 0 || afterPackets.ContainsKey(number))
            return;

        var ordered = netDeliveryMethod == NetDeliveryMethod.ReliableOrdered;
        var bytes = reader.Rest.ToArray();
        afterPackets.Add(number, ordered ? (group, bytes) : null);
        if (!ordered)
            Join(group, bytes);
        while (afterPackets.Remove(PacketNumber.Next(reciveNum), out var next))
        {
            reciveNum = PacketNumber.Next(reciveNum);
            if (next is var (nextGroup, nextBytes))
                Join(nextGroup, nextBytes);
        }
    }

    void Acknowledge(uint number)
    {
        var writer = new DatagramWriter(stackalloc byte[9], UdpDatagramType.ACK, remote_id);
        writer.UInt(number);
        OnSend?.Invoke(this, writer.Written);
    }

    void Join(PacketGroup group, byte[] bytes)
    {
        if (group.IsWhole)
        {
            Deliver(bytes);
            return;
        }
        if (!allSubPackets.TryGetValue(group.SmallId, out var pieces))
            allSubPackets.Add(group.SmallId, pieces = new SubPackets(group.SmallLength));
        var message = pieces.Add(group.SmallNum, bytes);
        waitingPieces++;
        if (message != null)
        {
            waitingPieces -= pieces.Count;
            allSubPackets.Remove(group.SmallId);
            Deliver(message);
        }
        else if (waitingPieces > MaxPieces)
        {
            OnException?.Invoke(new InvalidDataException("The peer leaves too many messages unfinished."));
            Close();
        }
    }

    void Deliver(byte[] message)
    {
        try
        {
            OnRecive?.Invoke(this, message);
        }
        catch (Exception e)
        {
            // Later messages were already acknowledged, so they must still be delivered.
            OnException?.Invoke(e);
        }
    }

    /// <summary>Raises <see cref="OnDebug"/> for each number of the connection's statistics.</summary>
    public void DebugInfo()
    {
        if (OnDebug is not { } debug)
            return;
        lock (sending)
        {
            Line("ARTT", roundTrip.ARTT);
            Line("DRTT", roundTrip.DRTT);
            Line("timeout", roundTrip.Timeout);
            Line("发送队列", packets.Count);
            if (!Reliable)
                return;
            Line("重试队列", retryPackets.Count);
            Line("分包组缓存", allSubPackets.Count);
            Line("超前包缓存", afterPackets.Count);
        }

        void Line(string name, int value) => debug(name + ":" + value.ToString(CultureInfo.InvariantCulture));
    }
}
