namespace Keepfall.ContentBuilder;

/// <summary>Puts sounds together.</summary>
static class Mixer
{
    /// <summary>Adds a sound to the target, from the sample <paramref name="start"/> on. What goes past the end is dropped.</summary>
    public static void Add(float[] target, float[] sound, int start, float loudness = 1)
    {
        var count = Math.Min(sound.Length, target.Length - start);
        for (var i = 0; i < count; i++) target[start + i] += sound[i] * loudness;
    }

    /// <summary>
    /// Brings the loudest twentieth of a second to the volume, in all channels alike. Deep tones count for little, as they do for the ear
    /// and a small speaker, so that sounds of equal volume seem equally loud. A volume of 1 is 7 dB below the loudest possible; half the
    /// volume is 4 dB less, so that quiet sounds and music hold their own beside explosions.
    /// </summary>
    public static void SetVolume(float volume, params ReadOnlySpan<float[]> channels)
    {
        const int window = Tone.SampleRate / 20;
        var loudest = 0f;
        foreach (var channel in channels)
        {
            var heard = channel.ToArray();
            new Filter(FilterKind.High).Apply(heard, 150);
            for (var start = 0; start < heard.Length; start += window)
            {
                var power = 0f;
                foreach (var sample in heard.AsSpan(start, Math.Min(window, heard.Length - start))) power += sample * sample;
                loudest = Math.Max(loudest, MathF.Sqrt(power / window));
            }
        }
        if (loudest == 0) return;
        var factor = MathF.Pow(volume, 0.6f) * 0.45f / loudest;
        foreach (var channel in channels)
        {
            foreach (ref var sample in channel.AsSpan()) sample = RoundOff(sample * factor);
        }
    }

    /// <summary>Bends peaks, which would be cut off otherwise, to stay below the loudest possible.</summary>
    static float RoundOff(float sample)
    {
        const float knee = 0.6f, room = 0.35f;
        var over = Math.Abs(sample) - knee;
        return over <= 0 ? sample : MathF.CopySign(knee + room * MathF.Tanh(over / room), sample);
    }

    /// <summary>A volume of a recipe or a tune: 0 to 1.</summary>
    public static float ReadVolume(DataNode recipe) => recipe.Find("volume") switch
    {
        null => 0.5f,
        { Number: > 0 and <= 1 } volume => volume.Number,
        var wrong => throw new ContentException("a volume lies above 0 and is 1 at most", wrong.Line),
    };

    /// <summary>Makes a loop without a seam: what still sounds after its length goes on over the start of the next round.</summary>
    public static float[] Wrap(float[] samples, int length)
    {
        for (var i = length; i < samples.Length; i++) samples[i % length] += samples[i];
        return samples[..length];
    }

    /// <summary>Fades the end, because a sound that is cut off in its echo clicks.</summary>
    public static void FadeOut(float[] samples)
    {
        var length = Math.Min(samples.Length, Tone.SampleRate / 5);
        for (var i = 0; i < length; i++)
            samples[^(i + 1)] *= (float)i / length;
    }
}
