using System.Net;
using LiteNetLib.Layers;

namespace Keepfall.Game.Tests;

/// <summary>Changes each datagram that a <see cref="RawPeer"/> sends.</summary>
/// <param name="change">Returns the new length. A datagram without one is dropped.</param>
sealed class BadLayer(Func<ArraySegment<byte>, int> change) : PacketLayerBase(0)
{
    /// <summary>Sends the second part of each long message twice, and never the first.</summary>
    public static BadLayer Holes() => new(static datagram =>
    {
        var isPart = (datagram[0] & 0x80) != 0;
        if (isPart && BitConverter.ToUInt16(datagram[6..]) == 0) datagram[6] = 1;
        return datagram.Count;
    });

    /// <summary>Never confirms a message, but answers pings.</summary>
    public static BadLayer Unconfirmed() => new(static datagram =>
    {
        const int kind = 0x1F, confirmation = 3, joined = 13;
        // A ping that was joined with one goes out again by itself.
        return (datagram[0] & kind) is confirmation or joined ? 0 : datagram.Count;
    });

    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length) =>
        length = change(new(data, offset, length));
}
