namespace Keepfall.ContentBuilder;

/// <summary>Puts sounds together.</summary>
static class Mixer
{
    /// <summary>Adds a sound from a sample on; what goes past the end is left out.</summary>
    public static void Add(float[] target, float[] sound, int start, float loudness = 1)
    {
        var count = Math.Min(sound.Length, target.Length - start);
        for (var i = 0; i < count; i++) target[start + i] += sound[i] * loudness;
    }

    /// <summary>
    /// Brings the loudest twentieth of a second to the volume, in all channels alike, so that sounds of equal volume seem equally
    /// loud. A volume of 1 is 12 dB below the loudest possible; single peaks stay below that.
    /// </summary>
    public static void SetVolume(float volume, params ReadOnlySpan<float[]> channels)
    {
        const int window = Tone.SampleRate / 20;
        var (loudest, peak) = (0f, 0f);
        foreach (var channel in channels)
        {
            for (var start = 0; start < channel.Length; start += window)
            {
                var power = 0f;
                foreach (var sample in channel.AsSpan(start, Math.Min(window, channel.Length - start)))
                {
                    power += sample * sample;
                    peak = Math.Max(peak, Math.Abs(sample));
                }
                loudest = Math.Max(loudest, MathF.Sqrt(power / window));
            }
        }
        if (peak == 0) return;
        var factor = Math.Min(volume * 0.25f / loudest, 0.95f / peak);
        foreach (var channel in channels)
        {
            foreach (ref var sample in channel.AsSpan()) sample *= factor;
        }
    }

    /// <summary>The last moment fades, for a sound cut in its echo clicks.</summary>
    public static void FadeOut(float[] samples)
    {
        var length = Math.Min(samples.Length, Tone.SampleRate / 5);
        for (var i = 0; i < length; i++)
            samples[^(i + 1)] *= (float)i / length;
    }
}
