/*
 * Checks that PictureFile.Read returns null for damaged or oversized input instead of hanging or
 * unpacking it all. The second test builds a PNG by hand, so that the size of its unpacked data
 * and the length a chunk claims can be set apart from the picture's real size.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Keepfall.Engine.Tests;

/// <summary>Pictures that strangers send.</summary>
public sealed class PictureFileTests
{
    /// <summary>The decoder alone goes on reading them forever.</summary>
    [Theory]
    [InlineData("/9j/4BoQSkY=")]
    [InlineData("/9j/4AAQSkZJRgB6AQA=")]
    public void A_damaged_picture_comes_to_an_end(string file) => Assert.Null(PictureFile.Read("picture", Convert.FromBase64String(file)));

    /// <summary>
    /// The one pixel needs 4 bytes: a filter byte for the row and three colours. The second case
    /// packs far more than that, the third claims a chunk length far beyond the end of the file.
    /// </summary>
    [Theory]
    [InlineData(4, 0, true)]
    [InlineData(100_000_000, 0, false)]
    [InlineData(4, 500_000_000, false)]
    public void Only_the_pixels_of_the_picture_are_unpacked(int unpacked, int claimed, bool isRead)
    {
        using var pixels = new MemoryStream();
        // The packing stream must be closed before the bytes are taken, since it writes its last
        // block only then.
        using (var packing = new ZLibStream(pixels, CompressionLevel.Fastest, leaveOpen: true))
            packing.Write(new byte[unpacked]);
        using var file = new MemoryStream();
        file.Write([0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A]);
        // One pixel of 8 bits in each of three colours.
        Add("IHDR"u8, [0, 0, 0, 1, 0, 0, 0, 1, 8, 2, 0, 0, 0]);
        Add("IDAT"u8, pixels.ToArray(), claimed);
        Add("IEND"u8, []);
        Assert.Equal(isRead, PictureFile.Read("picture", file.ToArray()) is not null);

        void Add(ReadOnlySpan<byte> name, byte[] data, int length = 0)
        {
            Span<byte> head = stackalloc byte[4];
            BinaryPrimitives.WriteInt32BigEndian(head, length > 0 ? length : data.Length);
            // Four zeros stand where a chunk has its checksum; the first case is read all the
            // same.
            file.Write([.. head, .. name, .. data, 0, 0, 0, 0]);
        }
    }
}
