using System.Buffers.Binary;
using System.Net;
using LiteNetLib;
using LiteNetLib.Layers;

namespace Keepfall.LocalServer;

/// <summary>
/// Sees all datagrams of the fight server, and keeps the library from doing too much for one client. It would hold the parts of 256 unfinished
/// messages for each, which could be more than a gigabyte, and send again whatever isn't confirmed, many times a second and without end.
/// </summary>
sealed class DatagramGuard(Limits limits) : PacketLayerBase(0)
{
    /// <summary>In the first byte of a datagram: what it is, and the mark of a part.</summary>
    const int Kind = 0x1F, IsPart = 0x80;

    /// <summary>Kinds of datagrams: a message and several short ones, both of which the receiver confirms, a confirmation, and several of any kind.</summary>
    const int Message = 1, ShortMessages = 2, Confirmation = 3, Joined = 13;

    /// <summary>
    /// In bytes, what a client is sent in any case, and what all clients of an address are sent besides: many times what several players and watchers need.
    /// What is held back goes out later, since nobody confirms it.
    /// </summary>
    static readonly Limit share = new(64 << 10, TimeSpan.FromSeconds(4)), sent = new(2 << 20, TimeSpan.FromSeconds(2));

    /// <summary>In bytes. Of a message's parts only the last is shorter.</summary>
    static readonly int shortest = NetConstants.InitialMtu - NetConstants.FragmentedHeaderTotalSize;

    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
        if (endPoint is not NetPeer { Tag: FightConnection connection }) return;
        var content = Read(data.AsSpan(0, length));
        if (content.Confirms) connection.Confirm();
        // Without a length the library drops the datagram.
        if (content.IsMessage && !connection.Takes() || content.Held > 0 && !connection.Hold(content.Held)) length = 0;
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
    {
        if (endPoint is not NetPeer { Tag: FightConnection connection }) return;
        if (!limits.Allows(share, connection, length) && !limits.Allows(sent, endPoint.Address, length)) length = 0;
        else if (Read(data.AsSpan(offset, length)).IsMessage) connection.Expect();
    }

    static Content Read(ReadOnlySpan<byte> datagram)
    {
        if (datagram.IsEmpty) return default;
        var kind = datagram[0] & Kind;
        if (kind != Joined) return new(HeldOf(datagram), kind is Message or ShortMessages, kind == Confirmation);
        var all = default(Content);
        for (var rest = datagram[1..]; rest.Length > 2;)
        {
            var length = BinaryPrimitives.ReadUInt16LittleEndian(rest);
            if (length == 0 || length > rest.Length - 2) break;
            var one = Read(rest.Slice(2, length));
            all = new(all.Held + one.Held, all.IsMessage || one.IsMessage, all.Confirms || one.Confirms);
            rest = rest[(2 + length)..];
        }
        return all;
    }

    /// <summary>The bytes that have to wait for the message's other parts.</summary>
    static int HeldOf(ReadOnlySpan<byte> datagram)
    {
        if ((datagram[0] & IsPart) == 0 || datagram.Length < NetConstants.FragmentedHeaderTotalSize) return 0;
        var bytes = datagram.Length - NetConstants.FragmentedHeaderTotalSize;
        var (part, parts) = (BinaryPrimitives.ReadUInt16LittleEndian(datagram[6..]), BinaryPrimitives.ReadUInt16LittleEndian(datagram[8..]));
        // Each takes the room of a whole datagram, and the first one a list for all.
        if (parts > FightConnection.MostWaiting / shortest) return FightConnection.MostWaiting + 1;
        return part == parts - 1 ? bytes : Math.Max(bytes, shortest);
    }

    /// <param name="Held">Bytes that have to wait for other parts of their messages.</param>
    /// <param name="IsMessage">The receiver has to confirm it.</param>
    readonly record struct Content(int Held, bool IsMessage, bool Confirms);
}
