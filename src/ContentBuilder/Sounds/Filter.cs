namespace Keepfall.ContentBuilder;

/// <summary>A second-order state variable filter, whose frequency may change while it runs.</summary>
struct Filter(FilterKind kind)
{
    /// <summary>Less damping makes the band narrower.</summary>
    readonly float damping = kind == FilterKind.Band ? 0.5f : 1.4f;
    float first, second;

    public void Apply(Span<float> samples, float frequency)
    {
        var g = MathF.Tan(MathF.PI * Math.Min(frequency, Tone.SampleRate * 0.45f) / Tone.SampleRate);
        foreach (ref var sample in samples)
        {
            var high = (sample - (damping + g) * first - second) / (1 + g * (g + damping));
            var band = g * high + first;
            var low = g * band + second;
            first = g * high + band;
            second = g * band + low;
            sample = kind switch { FilterKind.Low => low, FilterKind.Band => band * damping, _ => high };
        }
    }
}
