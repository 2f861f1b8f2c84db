namespace DOzazuDezuded;

/// <summary>The first byte of a stream of items: how the rest is stored.</summary>
public enum CompressionType : byte
{
    None,
    GZip,
    Custom = 99,
}
