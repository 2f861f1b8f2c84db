using System.Buffers.Binary;
using System.IO.Compression;

namespace Keepfall.Engine;

/// <summary>Checks PNG files for the decoder, which believes what they say about their own size.</summary>
static class PngFile
{
    /// <summary>With which a file begins.</summary>
    public static ReadOnlySpan<byte> Signature => [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A];

    /// <summary>Bytes of a chunk's length, name and checksum.</summary>
    const int ChunkFrame = 12;

    /// <summary>Whether all chunks lie within the file, and its pixels unpack to no more than the picture's size allows.</summary>
    public static bool IsSound(ReadOnlySpan<byte> file, int width, int height)
    {
        // Up to 8 bytes a pixel, and one more for each row of the up to seven pictures in an interlaced one.
        var most = 8L * width * height + 4L * height + 64;
        using var packed = new MemoryStream();
        for (var rest = file[Signature.Length..]; rest.Length >= ChunkFrame;)
        {
            var length = BinaryPrimitives.ReadUInt32BigEndian(rest);
            if (length > rest.Length - ChunkFrame) return false;
            var name = rest.Slice(4, 4);
            if (name.SequenceEqual("IDAT"u8)) packed.Write(rest.Slice(8, (int)length));
            if (name.SequenceEqual("IEND"u8)) return Unpacks(packed, most);
            rest = rest[((int)length + ChunkFrame)..];
        }
        return false;
    }

    static bool Unpacks(MemoryStream packed, long most)
    {
        packed.Position = 0;
        using var pixels = new ZLibStream(packed, CompressionMode.Decompress);
        Span<byte> part = stackalloc byte[8192];
        try
        {
            int read;
            while ((read = pixels.Read(part)) > 0)
                if ((most -= read) < 0) return false;
            return true;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }
}
