namespace Keepfall.Engine;

public sealed record FontFile(string Name, ReadOnlyMemory<byte> Bytes) : IAsset
{
    internal static FontFile Read(AssetReader reader) => new(reader.Name, reader.ReadRest());
}
