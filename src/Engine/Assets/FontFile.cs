namespace Keepfall.Engine;

public sealed class FontFile(string name, Func<ReadOnlyMemory<byte>> read) : IAsset
{
    public string Name => name;

    /// <summary>Reads the file anew each time.</summary>
    public ReadOnlyMemory<byte> Bytes => read();
}
