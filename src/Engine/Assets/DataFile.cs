namespace Keepfall.Engine;

/// <summary>Raw bytes, parsed by whoever loads them.</summary>
public sealed record DataFile(string Name, ReadOnlyMemory<byte> Bytes) : IAsset
{
    internal static DataFile Read(AssetReader reader) => new(reader.Name, reader.ReadRest());
}
