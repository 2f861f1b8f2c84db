using System.Buffers.Binary;

namespace Keepfall.Game;

/// <summary>The transport over one TCP stream.</summary>
public sealed class QelTcpClient : QelNetClient
{
    /// <summary>Puts the player's id in front of each message.</summary>
    public bool addUserID;

    public override int MessageStart => 0;

    public override int LargestMessage => TcpFrames.LargestFrame - sizeof(int);

    protected override NetLink MakeLink() => new TcpLink(host, port);

    protected override int WriteHead(Span<byte> head, char channel)
    {
        if (!addUserID) return 0;
        BinaryPrimitives.WriteInt32BigEndian(head, ZUserData.instance?.userId ?? 0);
        return sizeof(int);
    }
}
