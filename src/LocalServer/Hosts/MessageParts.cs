using System.Buffers.Binary;
using System.Net;
using LiteNetLib;
using LiteNetLib.Layers;

namespace Keepfall.LocalServer;

/// <summary>
/// Looks for the parts of long messages among the datagrams that arrive. The library keeps those of 256 unfinished messages for each client, which
/// could be more than a gigabyte.
/// </summary>
sealed class MessageParts() : PacketLayerBase(0)
{
    /// <summary>In the first byte of a datagram: what it is, one that joins several, and the mark of a part.</summary>
    const int Kind = 0x1F, Joined = 13, IsPart = 0x80;

    /// <summary>In bytes. Of a message's parts only the last is shorter.</summary>
    static readonly int shortest = NetConstants.InitialMtu - NetConstants.FragmentedHeaderTotalSize;

    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
        var held = Held(data.AsSpan(0, length));
        // Without a length the library drops the datagram.
        if (held > 0 && endPoint is NetPeer { Tag: FightConnection connection } && !connection.Hold(held)) length = 0;
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
    {
    }

    /// <summary>The bytes that have to wait for others.</summary>
    static int Held(ReadOnlySpan<byte> datagram)
    {
        if (datagram.IsEmpty) return 0;
        if ((datagram[0] & Kind) == Joined)
        {
            var sum = 0;
            for (var rest = datagram[1..]; rest.Length > 2;)
            {
                var length = BinaryPrimitives.ReadUInt16LittleEndian(rest);
                if (length == 0 || length > rest.Length - 2) break;
                sum += Held(rest.Slice(2, length));
                rest = rest[(2 + length)..];
            }
            return sum;
        }
        if ((datagram[0] & IsPart) == 0 || datagram.Length < NetConstants.FragmentedHeaderTotalSize) return 0;
        var bytes = datagram.Length - NetConstants.FragmentedHeaderTotalSize;
        var (part, parts) = (BinaryPrimitives.ReadUInt16LittleEndian(datagram[6..]), BinaryPrimitives.ReadUInt16LittleEndian(datagram[8..]));
        // Each takes the room of a whole datagram, and the first one a list for all.
        if (parts > FightConnection.MostWaiting / shortest) return FightConnection.MostWaiting + 1;
        return part == parts - 1 ? bytes : Math.Max(bytes, shortest);
    }
}
