using System.Numerics;

namespace Keepfall.Game;

/// <summary>A line through samples that gives the point at any share of its length.</summary>
public sealed class SampledPath
{
    readonly List<Vector3> samples = [];

    /// <summary>The length from the first sample to each one.</summary>
    readonly List<float> lengths = [];

    public float Length => lengths is [.., var all] ? all : 0;

    public Vector3 Last => samples[^1];

    public void Clear()
    {
        samples.Clear();
        lengths.Clear();
    }

    public void Add(Vector3 sample)
    {
        lengths.Add(samples.Count == 0 ? 0 : Length + Vector3.Distance(Last, sample));
        samples.Add(sample);
    }

    /// <summary>The point at a fraction of the length. Outside 0 to 1 the line goes straight on.</summary>
    public Vector3 At(float fraction)
    {
        if (samples.Count < 2) return samples.FirstOrDefault();
        var length = fraction * Length;
        var found = lengths.BinarySearch(length);
        var next = Math.Clamp(found < 0 ? ~found : found, 1, samples.Count - 1);
        var part = lengths[next] - lengths[next - 1];
        return part > 0 ? samples[next - 1] + (samples[next] - samples[next - 1]) * ((length - lengths[next - 1]) / part) : samples[next];
    }
}
