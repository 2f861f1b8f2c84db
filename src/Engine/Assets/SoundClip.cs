namespace Keepfall.Engine;

/// <summary>A sound: 16-bit samples, channels interleaved.</summary>
/// <param name="length">Bytes of the samples.</param>
public sealed class SoundClip(string name, int sampleRate, int channels, int length, Func<ReadOnlyMemory<byte>> read) : IAsset
{
    /// <summary>A stored sound of at least so many bytes counts as music.</summary>
    internal const int MusicLength = 1 << 20;

    /// <summary>Bytes before the samples: the rate (4) and the number of channels (1).</summary>
    internal const int HeadLength = 5;

    public SoundClip(string name, int sampleRate, int channels, ReadOnlyMemory<byte> samples) : this(name, sampleRate, channels, samples.Length, () => samples)
    {
    }

    public string Name => name;
    public int SampleRate => sampleRate;
    public int Channels => channels;
    public float Duration => length / 2f / channels / sampleRate;

    /// <summary>Music is read from its bundle each time: the sound device keeps a copy of what it plays.</summary>
    public ReadOnlyMemory<byte> Samples => read();

    /// <summary>Copies the samples: the sound device refuses a buffer that begins at an odd offset of its array.</summary>
    internal static SoundClip Read(AssetReader reader) => new(reader.Name, reader.ReadInt32(), reader.ReadByte(), reader.ReadRest().ToArray());

    internal static SoundClip ReadMusic(AssetReader head, AssetBundle bundle, long offset, int length) =>
        new(head.Name, head.ReadInt32(), head.ReadByte(), length - HeadLength, () => bundle.ReadBytes(offset + HeadLength, length - HeadLength));
}
