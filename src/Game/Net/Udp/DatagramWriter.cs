/*
 * Puts a five-byte head, kind and client id, into the buffer, then appends each field at the
 * current length, so the calls must follow the order in which the receiver reads.
 */
using System.Buffers.Binary;

namespace Keepfall.Game;

/// <summary>Writes a datagram into the given buffer, integers little-endian.</summary>
public ref struct DatagramWriter
{
    readonly Span<byte> buffer;
    /// <summary>
    /// Pass the writer by ref: a copy would advance only its own length.
    /// </summary>
    int length;

    public DatagramWriter(Span<byte> buffer, UdpDatagramType kind, int clientId)
    {
        this.buffer = buffer;
        buffer[length++] = (byte)kind;
        Int(clientId);
    }

    /// <summary>
    /// A view into the buffer, so it must be used before the buffer is reused.
    /// </summary>
    public readonly ReadOnlySpan<byte> Written => buffer[..length];

    public void Byte(byte value) => buffer[length++] = value;

    public void Int(int value)
    {
        BinaryPrimitives.WriteInt32LittleEndian(buffer[length..], value);
        length += 4;
    }

    /// <summary>
    /// The cast keeps the bits: 4294967294 becomes -2, written as FE FF FF FF.
    /// </summary>
    public void UInt(uint value) => Int(unchecked((int)value));

    public void Bytes(ReadOnlySpan<byte> bytes)
    {
        bytes.CopyTo(buffer[length..]);
        length += bytes.Length;
    }
}
