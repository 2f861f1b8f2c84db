using System.Buffers.Binary;

namespace Keepfall.Game;

/// <summary>Reads the little-endian fields of a datagram in order. Throws if the datagram ends too early.</summary>
public ref struct DatagramReader(ReadOnlySpan<byte> datagram)
{
    /// <summary>What hasn't been read yet.</summary>
    public ReadOnlySpan<byte> Rest { get; private set; } = datagram;

    public byte Byte() => Take(1)[0];

    public int Int() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));

    public uint UInt() => BinaryPrimitives.ReadUInt32LittleEndian(Take(4));

    ReadOnlySpan<byte> Take(int length)
    {
        if (Rest.Length < length)
            throw new InvalidDataException($"The datagram ends where a field of {length} bytes should be.");
        var field = Rest[..length];
        Rest = Rest[length..];
        return field;
    }
}
