using System.Buffers;
using System.Buffers.Binary;
using System.Net.Sockets;

namespace Keepfall.Game;

/// <summary>Messages over a TCP stream: each has its length in front, two bytes, the higher first. Clients and servers frame alike.</summary>
public sealed class TcpFrames(Socket socket)
{
    public const int LargestFrame = ushort.MaxValue;
    const int HeadLength = 2;

    /// <summary>A peer that leaves this much unread is taken for dead.</summary>
    const int MostWaiting = 16 << 20;

    readonly Lock sending = new();
    ArrayBufferWriter<byte> waiting = new();
    ArrayBufferWriter<byte> leaving = new();
    bool busy;

    /// <summary>Sends one frame made of two parts. Frames that come while the socket is busy leave together.</summary>
    public void Send(ReadOnlySpan<byte> head, ReadOnlySpan<byte> message)
    {
        var length = head.Length + message.Length;
        if (length > LargestFrame) throw new ArgumentException($"A message of {length} bytes doesn't fit into a frame.", nameof(message));
        lock (sending)
        {
            var room = waiting.GetSpan(HeadLength + length);
            BinaryPrimitives.WriteUInt16BigEndian(room, (ushort)length);
            head.CopyTo(room[HeadLength..]);
            message.CopyTo(room[(HeadLength + head.Length)..]);
            waiting.Advance(HeadLength + length);
            if (busy && waiting.WrittenCount < MostWaiting) return;
            if (busy)
            {
                socket.Dispose();
                return;
            }
            busy = true;
        }
        _ = SendWaiting();
    }

    /// <summary>Hands on every frame until the peer ends the stream; an error of the socket is thrown.</summary>
    public async Task Receive(Action<byte[]> received)
    {
        var buffer = GC.AllocateUninitializedArray<byte>(HeadLength + LargestFrame);
        var filled = 0;
        while (await socket.ReceiveAsync(buffer.AsMemory(filled)).ConfigureAwait(false) is > 0 and var count)
        {
            filled += count;
            var read = 0;
            while (NextFrame(buffer.AsSpan(read, filled - read)) is { } frame)
            {
                read += HeadLength + frame.Length;
                if (frame.Length > 0) received(frame);
            }
            buffer.AsSpan(read, filled - read).CopyTo(buffer);
            filled -= read;
        }
    }

    static byte[]? NextFrame(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length < HeadLength) return null;
        var length = BinaryPrimitives.ReadUInt16BigEndian(bytes);
        return bytes.Length - HeadLength < length ? null : bytes.Slice(HeadLength, length).ToArray();
    }

    async Task SendWaiting()
    {
        try
        {
            while (TakeWaiting() is { Length: > 0 } bytes)
                while (bytes.Length > 0)
                    bytes = bytes[await socket.SendAsync(bytes).ConfigureAwait(false)..];
        }
        catch (Exception)
        {
            socket.Dispose(); // ends the receiving side, which tells the owner
        }
    }

    ReadOnlyMemory<byte> TakeWaiting()
    {
        lock (sending)
        {
            (waiting, leaving) = (leaving, waiting);
            waiting.ResetWrittenCount();
            busy = leaving.WrittenCount > 0;
            return leaving.WrittenMemory;
        }
    }
}
