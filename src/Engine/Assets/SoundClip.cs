namespace Keepfall.Engine;

/// <summary>A sound: 16-bit samples, channels interleaved.</summary>
/// <param name="length">Bytes of the samples.</param>
public sealed class SoundClip(string name, int sampleRate, int channels, int length, Func<ReadOnlyMemory<byte>> read) : IAsset
{
    /// <summary>Bytes from which a stored sound counts as music, and those of the rate and the channels before its samples.</summary>
    internal const int MusicLength = 1 << 20, HeadLength = 5;

    public SoundClip(string name, int sampleRate, int channels, ReadOnlyMemory<byte> samples) : this(name, sampleRate, channels, samples.Length, () => samples)
    {
    }

    public string Name => name;
    public int SampleRate => sampleRate;
    public int Channels => channels;
    public float Duration => length / 2f / channels / sampleRate;

    /// <summary>Music is read from its bundle each time: the sound device keeps a copy of what it plays.</summary>
    public ReadOnlyMemory<byte> Samples => read();

    /// <summary>Copies the samples: the sound device refuses those that begin in the middle of an array at an odd place.</summary>
    internal static SoundClip Read(AssetReader reader) => new(reader.Name, reader.ReadInt32(), reader.ReadByte(), reader.ReadRest().ToArray());

    internal static SoundClip ReadMusic(AssetReader head, AssetBundle bundle, long offset, int length) =>
        new(head.Name, head.ReadInt32(), head.ReadByte(), length - HeadLength, () => bundle.ReadBytes(offset + HeadLength, length - HeadLength));
}
