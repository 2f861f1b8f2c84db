using System.Buffers.Binary;

namespace Keepfall.Game;

/// <summary>The transport over the reliable-datagram library, for the fight connection.</summary>
public sealed class QelNativeUdpClient : QelNetClient
{
    /// <summary>The first byte of messages in both directions.</summary>
    public const byte Message = 97;

    /// <summary>The first byte of messages with fight events.</summary>
    public const byte FightEvent = 150;

    protected override NetLink MakeLink() => new LibraryLink(host, port, MainServer.SERVER_KEY);

    protected override int WriteHead(Span<byte> head, char channel)
    {
        head[0] = channel == NetPacket.FightEvents ? FightEvent : Message;
        BinaryPrimitives.WriteInt32BigEndian(head[1..], ZUserData.instance?.userId ?? 0);
        return 5;
    }
}
