namespace Keepfall.Game;

/// <summary>An outgoing data packet: a whole message, or one piece of a large one. Times are in ms.</summary>
public sealed class Packet(uint num, ReadOnlyMemory<byte> bytes, PacketGroup group)
{
    public readonly uint num = num;
    public readonly ReadOnlyMemory<byte> bytes = bytes;
    public readonly PacketGroup group = group;

    /// <summary>When it was first sent.</summary>
    public long createTicks;

    /// <summary>When it was last sent.</summary>
    public long ticks;
    public int retryTimes;
}
