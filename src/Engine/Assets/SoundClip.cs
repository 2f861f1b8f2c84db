namespace Keepfall.Engine;

/// <summary>A sound: 16-bit samples, channels interleaved.</summary>
public sealed record SoundClip(string Name, int SampleRate, int Channels, ReadOnlyMemory<byte> Samples) : IAsset
{
    public float Duration => Samples.Length / 2f / Channels / SampleRate;

    internal static SoundClip Read(AssetReader reader) => new(reader.Name, reader.ReadInt32(), reader.ReadByte(), reader.ReadRest());
}
