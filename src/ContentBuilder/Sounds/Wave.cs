namespace Keepfall.ContentBuilder;

/// <summary>A timbre, as the sines that it is made of.</summary>
/// <param name="Partials">Pitch as a multiple of the tone's, loudness, and how much faster than the tone it dies away.</param>
public sealed record Wave(params (float Pitch, float Level, float Decay)[] Partials)
{
    /// <summary>"noise" is no such sum; <see cref="Tone"/> makes it itself.</summary>
    public const string Noise = "noise";

    public static readonly IReadOnlyDictionary<string, Wave> All = new Dictionary<string, Wave>
    {
        [Noise] = new(),
        ["sine"] = new((1, 1, 1)),
        ["soft"] = Harmonics(7, 2, 2, 0),
        ["hollow"] = Harmonics(11, 2, 1, 0),
        ["bright"] = Harmonics(14, 1, 1, 0),
        ["pluck"] = Harmonics(9, 1, 1.35f, 0.7f),
        ["wood"] = new((1, 1, 1), (3.93f, 0.24f, 3), (9.2f, 0.07f, 7)),
        ["bell"] = new((1, 1, 1), (2.76f, 0.32f, 1.8f), (5.4f, 0.14f, 3), (8.93f, 0.05f, 5)),
    };

    /// <param name="step">2 leaves out the even ones.</param>
    /// <param name="slope">The nth has the loudness 1 / n^slope.</param>
    /// <param name="damping">How much faster the higher ones die away.</param>
    static Wave Harmonics(int last, int step, float slope, float damping) =>
        new([.. Enumerable.Range(1, last).Where(n => (n - 1) % step == 0).Select(n => ((float)n, MathF.Pow(n, -slope), 1 + (n - 1) * damping))]);
}
