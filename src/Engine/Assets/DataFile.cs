namespace Keepfall.Engine;

/// <summary>Bytes that only their user understands.</summary>
public sealed record DataFile(string Name, ReadOnlyMemory<byte> Bytes) : IAsset
{
    internal static DataFile Read(AssetReader reader) => new(reader.Name, reader.ReadRest());
}
