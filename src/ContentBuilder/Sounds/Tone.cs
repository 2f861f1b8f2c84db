namespace Keepfall.ContentBuilder;

/// <summary>A wave under an envelope, maybe filtered: one layer of a sound or the instrument of a tune.</summary>
public sealed class Tone
{
    public const int SampleRate = 44100;
    const int BlockLength = 32;

    readonly string waveName;
    readonly Wave wave;
    readonly float attack, decay, release, volume, vibratoRate, vibratoDepth;
    readonly FilterKind filter;
    readonly (float From, float To) cutoff;

    public static readonly string[] Fields = ["wave", "attack", "decay", "release", "volume", "vibrato", "low", "band", "high"];

    /// <param name="filterBy">Multiplies the filter's frequency.</param>
    public Tone(DataNode node, float filterBy = 1)
    {
        waveName = node["wave"].Text;
        if (!Wave.All.TryGetValue(waveName, out wave!))
            throw new ContentException($"there is no wave \"{waveName}\"; known are {string.Join(", ", Wave.All.Keys)}", node["wave"].Line);
        attack = node.Find("attack")?.Number ?? 0.004f;
        decay = node.Find("decay")?.Number ?? 0;
        release = node.Find("release")?.Number ?? 0.03f;
        volume = node.Find("volume")?.Number ?? 1;
        if (node.Find("vibrato")?.Numbers(2) is [var rate, var depth]) (vibratoRate, vibratoDepth) = (rate, depth);
        foreach (var kind in Enum.GetValues<FilterKind>())
        {
            if (kind == FilterKind.None || node.Find(kind.ToString().ToLowerInvariant()) is not { } frequency) continue;
            var (from, to) = Pitch.ReadGlide(frequency);
            (filter, cutoff) = (kind, (from * filterBy, to * filterBy));
        }
    }

    /// <summary>The tone's samples. Its end fades for <see cref="release"/> seconds after the length.</summary>
    public float[] Render((float From, float To) pitch, float length)
    {
        var samples = new float[(int)((length + release) * SampleRate)];
        var state = new Filter(filter);
        var noise = new Random(samples.Length);
        Span<float> phases = stackalloc float[wave.Partials.Length];
        Span<float> block = stackalloc float[BlockLength];
        for (var start = 0; start < samples.Length; start += BlockLength)
        {
            // Pitch, filter and loudness change so slowly that one value a block is enough.
            var time = (float)start / SampleRate;
            var progress = Math.Min(1, time / length);
            block.Clear();
            if (waveName == Wave.Noise)
            {
                foreach (ref var sample in block) sample = (noise.NextSingle() * 2 - 1) * Decay(time, 1);
            }
            else
            {
                var vibrato = MathF.Pow(2, vibratoDepth / 12 * MathF.Sin(time * vibratoRate * MathF.Tau));
                AddPartials(block, phases, Glide(pitch, progress) * vibrato, time);
            }
            if (filter != FilterKind.None) state.Apply(block, Glide(cutoff, progress));
            var count = Math.Min(BlockLength, samples.Length - start);
            for (var i = 0; i < count; i++)
                samples[start + i] = block[i] * Envelope(time + (float)i / SampleRate, length) * volume;
        }
        return samples;
    }

    static float Glide((float From, float To) frequency, float progress) => frequency.From * MathF.Pow(frequency.To / frequency.From, progress);

    void AddPartials(Span<float> block, Span<float> phases, float frequency, float time)
    {
        for (var p = 0; p < phases.Length; p++)
        {
            var (ratio, level, damping) = wave.Partials[p];
            // Above half the sample rate it would alias into a false low tone.
            if (frequency * ratio > SampleRate * 0.45f) continue;
            var step = frequency * ratio / SampleRate * MathF.Tau;
            var (loudness, end) = (level * Decay(time, damping), level * Decay(time + (float)BlockLength / SampleRate, damping));
            // Rotating a vector gives the sine's values far quicker than computing each.
            var (sin, cos) = MathF.SinCos(phases[p]);
            var (turnSin, turnCos) = MathF.SinCos(step);
            for (var i = 0; i < block.Length; i++)
            {
                block[i] += sin * (loudness + (end - loudness) * i / BlockLength);
                (sin, cos) = (sin * turnCos + cos * turnSin, cos * turnCos - sin * turnSin);
            }
            phases[p] = (phases[p] + step * BlockLength) % MathF.Tau;
        }
    }

    /// <summary>Falls to a thousandth in <see cref="decay"/> seconds; without decay the tone holds.</summary>
    float Decay(float time, float damping) => decay > 0 ? MathF.Exp(-6.9f * damping * time / decay) : 1;

    float Envelope(float time, float length)
    {
        static float Smooth(float u) => u * u * (3 - 2 * u);
        var start = time < attack ? Smooth(time / attack) : 1;
        return time < length ? start : start * Smooth(Math.Max(0, 1 - (time - length) / release));
    }
}
