/*
 * Packs and unpacks a stream's content, while the first byte, which names the compression, stays
 * outside what is compressed. Both directions switch on the kind: GZip is handled here, Custom
 * goes to the callbacks set on the class and throws if there is none, and any other value passes
 * the stream through unchanged.
 */
using System.IO.Compression;

namespace DOzazuDezuded;

public static partial class Serialize
{
    /// <param name="stream">Its first byte, the compression, stays as it is.</param>
    public static byte[] CompressionData(CompressionType compression, byte[] stream) => compression switch
    {
        CompressionType.GZip => [stream[0], .. GZip(stream.AsSpan(1))],
        CompressionType.Custom => [stream[0], .. (CustomCompressFunc ?? throw new InvalidOperationException("未定义压缩回调函数!"))(stream[1..])],
        _ => stream,
    };

    /// <param name="position">Where the content begins: what was compressed lacks the first byte.</param>
    public static byte[] DecompressionData(byte[] stream, out int position, CompressionType compression)
    {
        // Unpacked content starts at index 0; an uncompressed stream is returned whole, with its
        // compression byte still at index 0, so content starts at 1.
        position = compression is CompressionType.GZip or CompressionType.Custom ? 0 : 1;
        return compression switch
        {
            CompressionType.GZip => UnGZip(stream),
            CompressionType.Custom => (CustomDecompressionFunc ?? throw new InvalidOperationException("未定义解压缩回调函数!"))(stream[1..]),
            _ => stream,
        };
    }

    static byte[] GZip(ReadOnlySpan<byte> bytes)
    {
        using var packed = new MemoryStream();
        // The gzip stream must be closed before the buffer is read, because closing writes its
        // final block.
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal)) gzip.Write(bytes);
        return packed.ToArray();
    }

    static byte[] UnGZip(byte[] stream)
    {
        using var gzip = new GZipStream(new MemoryStream(stream, 1, stream.Length - 1), CompressionMode.Decompress);
        using var bytes = new MemoryStream();
        gzip.CopyTo(bytes);
        return bytes.ToArray();
    }
}
