using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>A sound: 16-bit samples, channels interleaved, in blocks of a few seconds.</summary>
/// <param name="length">Bytes of all samples.</param>
/// <param name="read">Returns a block, which is valid until the next one is read.</param>
public sealed class SoundClip(string name, int sampleRate, int channels, int length, Func<int, ArraySegment<byte>> read) : IAsset
{
    /// <summary>Frames in each block but the last, about three seconds.</summary>
    const int BlockFrames = 1 << 17;

    /// <summary>Bytes before the blocks' lengths: the rate (4), the number of channels (1) and that of frames (4).</summary>
    internal const int HeadLength = 9;

    const int SampleLength = sizeof(short);

    public SoundClip(string name, int sampleRate, int channels, byte[] samples) : this(name, sampleRate, channels, samples.Length, _ => samples)
    {
    }

    public string Name => name;
    public int SampleRate => sampleRate;
    public int Channels => channels;
    public float Duration => (float)length / SampleLength / channels / sampleRate;
    public int Blocks => Math.Max(1, CountBlocks(length / SampleLength / channels));

    /// <summary>The samples of a block, for the sound device, which keeps a copy of what it plays.</summary>
    public ArraySegment<byte> Block(int index) => read(index);

    public static void Write(BinaryWriter writer, int sampleRate, int channels, ReadOnlySpan<short> samples)
    {
        writer.Write(sampleRate);
        writer.Write((byte)channels);
        writer.Write(samples.Length / channels);
        List<byte[]> blocks = [];
        for (var rest = samples; !rest.IsEmpty; rest = rest[Math.Min(BlockFrames * channels, rest.Length)..])
            blocks.Add(SamplePacker.Pack(rest[..Math.Min(BlockFrames * channels, rest.Length)], channels));
        foreach (var block in blocks) writer.Write(block.Length);
        foreach (var block in blocks) writer.Write(block);
    }

    /// <summary>A sound of one block stays in memory. The blocks of longer ones, such as music, are read as they are played.</summary>
    internal static SoundClip Read(AssetReader head, AssetBundle bundle, long offset)
    {
        var (rate, channels, frames) = (head.ReadInt32(), head.ReadByte(), head.ReadInt32());
        if (rate <= 0 || channels is not (1 or 2) || frames < 0)
            throw new FormatException($"a sound can't have {frames} frames of {channels} channels at {rate} Hz");
        var lengths = MemoryMarshal.Cast<byte, int>(bundle.ReadBytes(offset + HeadLength, CountBlocks(frames) * sizeof(int))).ToArray();
        var places = new long[lengths.Length];
        var place = offset + HeadLength + lengths.Length * sizeof(int);
        for (var i = 0; i < lengths.Length; place += lengths[i++]) places[i] = place;

        var samples = new byte[Math.Min(frames, BlockFrames) * channels * SampleLength];
        var last = -1;
        return new(head.Name, rate, channels, frames * channels * SampleLength, index =>
        {
            var block = new ArraySegment<byte>(samples, 0, Math.Min(frames - index * BlockFrames, BlockFrames) * channels * SampleLength);
            if (last != index) SamplePacker.Unpack(bundle.ReadBytes(places[index], lengths[index]), channels, MemoryMarshal.Cast<byte, short>(block.AsSpan()));
            last = index;
            return block;
        });
    }

    static int CountBlocks(int frames) => (frames + BlockFrames - 1) / BlockFrames;
}
