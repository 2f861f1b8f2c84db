using System.Net;
using LiteNetLib.Layers;

namespace Keepfall.Game.Tests;

/// <summary>Never confirms a message, but answers pings.</summary>
sealed class Unconfirmed() : PacketLayerBase(0)
{
    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
    {
        const int kind = 0x1F, confirmation = 3, joined = 13;
        // A ping that was joined with one goes out again by itself.
        if ((data[offset] & kind) is confirmation or joined) length = 0;
    }
}
