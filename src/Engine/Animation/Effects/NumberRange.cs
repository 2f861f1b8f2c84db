/*
 * Blends linearly between two bounds, so At(0.5) on "0.5..2" gives 1.25; neither the bounds' order
 * nor the share is checked.
 */
using System.Globalization;

namespace Keepfall.Engine;

/// <summary>Any number between two; written "1" or "0.5..2".</summary>
public readonly record struct NumberRange(float Low, float High)
{
    public static implicit operator NumberRange(float only) => new(only, only);

    public float At(float share) => Low + (High - Low) * share;

    public static NumberRange Parse(string text)
    {
        var between = text.IndexOf("..", StringComparison.Ordinal);
        // The first ".." splits the text, so "0.5..2" gives "0.5" and "2".
        return between < 0 ? new(Number(text), Number(text)) : new(Number(text[..between]), Number(text[(between + 2)..]));

        static float Number(string part) => float.Parse(part, CultureInfo.InvariantCulture);
    }
}
