using System.Buffers.Binary;
using System.IO.Compression;
using System.Reflection;

namespace Keepfall.Game;

/// <summary>What the binary object format needs around its core: gzip of whole buffers, the order of a class's fields, and dumps for error messages.</summary>
public static class QelZipHelper
{
    /// <summary>In bytes. Only network messages are compressed, and the values read from them take up to 30 times as much memory.</summary>
    const int MaxUnzipped = 2 << 20;

    /// <summary>Length in bytes of an empty gzip file.</summary>
    const int ShortestMember = 20;

    public static byte[] Zip(ReadOnlySpan<byte> bytes)
    {
        // GZipStream writes nothing for empty input, so return an empty gzip file.
        if (bytes.IsEmpty)
            return [0x1F, 0x8B, 8, 0, 0, 0, 0, 0, 0, 0xFF, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0];
        using var zipped = new MemoryStream();
        using (var gzip = new GZipStream(zipped, CompressionLevel.Optimal, leaveOpen: true))
            gzip.Write(bytes);
        return zipped.ToArray();
    }

    public static byte[] UnZip(byte[] bytes)
    {
        using var gzip = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
        var unzipped = StreamToBytes(gzip, MaxUnzipped);
        // GZipStream accepts truncated data. The last four bytes hold the expected length.
        if (bytes.Length < ShortestMember || BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(^4)) != unzipped.Length)
            throw new InvalidDataException($"The compressed data is cut short after {bytes.Length} bytes.");
        return unzipped;
    }

    /// <summary>All bytes of a stream as <see cref="Bytes2Str"/> shows them.</summary>
    public static string Stream2Str(Stream stream)
    {
        stream.Position = 0;
        return Bytes2Str(StreamToBytes(stream));
    }

    /// <summary>The rest of a stream, which may not be longer than <paramref name="most"/>.</summary>
    public static byte[] StreamToBytes(Stream stream, int most = int.MaxValue)
    {
        using var bytes = new MemoryStream();
        Span<byte> block = stackalloc byte[4096];
        while (stream.Read(block) is > 0 and var count)
        {
            if (bytes.Length + count > most)
                throw new InvalidDataException($"More than {most} bytes of data.");
            bytes.Write(block[..count]);
        }
        return bytes.ToArray();
    }

    /// <summary>
    /// The fields of a class that are written: public ones, inherited ones included, without those marked <see cref="NonSerializedAttribute"/>.
    /// Their order is that of their names' hashes, which doesn't change when fields are moved in the code.
    /// </summary>
    public static List<FieldInfo> GetFieldInfos(Type type)
        => [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(field => !field.IsDefined(typeof(NonSerializedAttribute), false))
            .OrderBy(field => NameHash(field.Name))
            .ThenBy(field => field.Name, StringComparer.Ordinal)];

    /// <summary>Every byte as two hexadecimal digits and a comma.</summary>
    public static string Bytes2Str(ReadOnlySpan<byte> bytes)
        => string.Create(bytes.Length * 3, bytes, static (text, bytes) =>
        {
            for (var i = 0; i < bytes.Length; i++)
            {
                bytes[i].TryFormat(text[(i * 3)..], out _, "X2");
                text[i * 3 + 2] = ',';
            }
        });

    public static int NameHash(string name)
    {
        unchecked
        {
            int even = 5381, odd = 5381;
            for (var i = 0; i < name.Length; i += 2)
            {
                even = even * 33 ^ name[i];
                if (i + 1 < name.Length)
                    odd = odd * 33 ^ name[i + 1];
            }
            return even + odd * 0x5D588B65;
        }
    }
}
