using System.Net;
using LiteNetLib.Layers;

namespace Keepfall.Game.Tests;

/// <summary>Sends the second part of each long message twice, and never the first.</summary>
sealed class Holes() : PacketLayerBase(0)
{
    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
    {
        var isPart = (data[offset] & 0x80) != 0;
        if (isPart && BitConverter.ToUInt16(data, offset + 6) == 0) data[offset + 6] = 1;
    }
}
