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
    /// <summary>In the first byte of a datagram: what it is, a confirmation, one that joins several, and the mark of a part.</summary>
    const int Kind = 0x1F, Confirmation = 3, Joined = 13, IsPart = 0x80;

    /// <summary>
    /// In bytes, what an address is sent. It is many times what several players and watchers need; what is held back goes out later, since nobody
    /// confirms it.
    /// </summary>
    static readonly Limit sent = new(2 << 20, TimeSpan.FromSeconds(2));

    /// <summary>In bytes. Of a message's parts only the last is shorter.</summary>
    static readonly int shortest = NetConstants.InitialMtu - NetConstants.FragmentedHeaderTotalSize;

    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
        if (endPoint is not NetPeer { Tag: FightConnection connection }) return;
        var held = Look(data.AsSpan(0, length), connection);
        // Without a length the library drops the datagram.
        if (held > 0 && !connection.Hold(held)) length = 0;
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
    {
        if (endPoint is not NetPeer { Tag: FightConnection connection }) return;
        connection.CutOffIfDeaf();
        if (!limits.Allows(sent, endPoint.Address, length)) length = 0;
    }

    /// <summary>Notes confirmations. Returns the bytes that have to wait for others.</summary>
    static int Look(ReadOnlySpan<byte> datagram, FightConnection connection)
    {
        if (datagram.IsEmpty) return 0;
        var kind = datagram[0] & Kind;
        if (kind == Joined)
        {
            var sum = 0;
            for (var rest = datagram[1..]; rest.Length > 2;)
            {
                var length = BinaryPrimitives.ReadUInt16LittleEndian(rest);
                if (length == 0 || length > rest.Length - 2) break;
                sum += Look(rest.Slice(2, length), connection);
                rest = rest[(2 + length)..];
            }
            return sum;
        }
        if (kind == Confirmation) connection.Confirm();
        if ((datagram[0] & IsPart) == 0 || datagram.Length < NetConstants.FragmentedHeaderTotalSize) return 0;
        var bytes = datagram.Length - NetConstants.FragmentedHeaderTotalSize;
        var (part, parts) = (BinaryPrimitives.ReadUInt16LittleEndian(datagram[6..]), BinaryPrimitives.ReadUInt16LittleEndian(datagram[8..]));
        // Each takes the room of a whole datagram, and the first one a list for all.
        if (parts > FightConnection.MostWaiting / shortest) return FightConnection.MostWaiting + 1;
        return part == parts - 1 ? bytes : Math.Max(bytes, shortest);
    }
}
