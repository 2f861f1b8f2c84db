using System.Buffers.Binary;
using System.Net.Sockets;

namespace Keepfall.Game;

/// <summary>
/// Sends and receives messages over a TCP stream, for clients and servers. Each message follows its length in two bytes, big-endian.
/// The calls block, and each socket has a thread of its own: that answers much faster than asynchronous calls.
/// </summary>
public sealed class TcpFrames(Socket socket)
{
    public const int LargestFrame = ushort.MaxValue;
    const int HeadLength = 2;

    readonly Lock sending = new();
    readonly byte[] outgoing = GC.AllocateUninitializedArray<byte>(HeadLength + LargestFrame);
    readonly byte[] incoming = GC.AllocateUninitializedArray<byte>(HeadLength + LargestFrame);
    int filled;
    volatile bool answering;

    /// <summary>Sends a frame. While <see cref="Receive"/> handles frames it is held back, so that all answers leave together.</summary>
    public void Send(ReadOnlySpan<byte> message)
    {
        Add([], message);
        if (!answering) Flush();
    }

    /// <summary>Buffers a frame made of two parts until the next <see cref="Flush"/>.</summary>
    public void Add(ReadOnlySpan<byte> head, ReadOnlySpan<byte> message)
    {
        var length = head.Length + message.Length;
        if (length > LargestFrame) throw new ArgumentException($"A message of {length} bytes doesn't fit into a frame.", nameof(message));
        lock (sending)
        {
            if (filled + HeadLength + length > outgoing.Length) Flush();
            var frame = outgoing.AsSpan(filled, HeadLength + length);
            BinaryPrimitives.WriteUInt16BigEndian(frame, (ushort)length);
            head.CopyTo(frame[HeadLength..]);
            message.CopyTo(frame[(HeadLength + head.Length)..]);
            filled += frame.Length;
        }
    }

    /// <summary>Sends the buffered frames. If the peer is gone they are lost, and <see cref="Receive"/> ends.</summary>
    public void Flush()
    {
        lock (sending)
        {
            try
            {
                var sent = 0;
                while (sent < filled) sent += socket.Send(outgoing.AsSpan(sent..filled));
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
                socket.Dispose();
            }
            filled = 0;
        }
    }

    /// <summary>Calls back for every frame until the peer ends the stream. Socket errors are thrown.</summary>
    public void Receive(Action<byte[]> received)
    {
        var end = 0;
        while (socket.Receive(incoming.AsSpan(end)) is > 0 and var count)
        {
            end += count;
            var read = 0;
            answering = true;
            while (NextFrame(incoming.AsSpan(read..end)) is { } frame)
            {
                read += HeadLength + frame.Length;
                if (frame.Length > 0) received(frame);
            }
            answering = false;
            Flush();
            incoming.AsSpan(read..end).CopyTo(incoming);
            end -= read;
        }
    }

    static byte[]? NextFrame(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length < HeadLength) return null;
        var length = BinaryPrimitives.ReadUInt16BigEndian(bytes);
        return bytes.Length - HeadLength < length ? null : bytes.Slice(HeadLength, length).ToArray();
    }
}
