namespace Keepfall.Engine;

/// <summary>A particle's start colour: one <see cref="Gradient"/> over the emitter's duration, or a random mix of two, written with "|" between them.</summary>
public sealed class ColorChoice(Gradient first, Gradient? second = null)
{
    public static readonly ColorChoice White = new(Gradient.White);

    public ColorChoice(Color only) : this(new Gradient((0, only))) { }

    /// <param name="time">How far the emitter is through its duration, 0 to 1.</param>
    /// <param name="chance">The mix, from 0 for the first gradient to 1 for the second.</param>
    public Color Pick(float time, float chance) => second is null ? first.At(time) : Color.Lerp(first.At(time), second.At(time), chance);

    public static ColorChoice Parse(string text) => text.Split('|') switch
    {
        [var only] => new(Gradient.Parse(only)),
        [var a, var b] => new(Gradient.Parse(a), Gradient.Parse(b)),
        _ => throw new FormatException("one colour or two with | between them"),
    };
}
