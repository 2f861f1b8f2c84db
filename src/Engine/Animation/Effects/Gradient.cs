/*
 * Blends colours between keys that At scans in the order given, so their times must ascend; Parse
 * keeps the written order and does not sort.
 */
using System.Globalization;

namespace Keepfall.Engine;

/// <summary>Colours over a time from 0 to 1; written "#ffffff" or "0:#ffffff 0.5:#ffcc00 1:#ffcc0000".</summary>
public sealed class Gradient(params (float Time, Color Color)[] keys)
{
    public static readonly Gradient White = new((0, Color.White));

    public Color At(float time)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Color;
        if (next == keys.Length) return keys[^1].Color;
        // Here from.Time <= time < to.Time, so the division is never by zero, and two keys at the
        // same time make a hard step.
        var (from, to) = (keys[next - 1], keys[next]);
        return Color.Lerp(from.Color, to.Color, (time - from.Time) / (to.Time - from.Time));
    }

    public static Gradient Parse(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return parts.Length == 0 ? throw new FormatException("a colour, or colours with their times") : new(Array.ConvertAll(parts, ParseKey));
    }

    static (float Time, Color Color) ParseKey(string key)
    {
        var colon = key.IndexOf(':');
        // Without a colon the key sits at time 0, so a lone "#ffffff" holds at all times.
        return colon < 0 ? (0, Color.Parse(key)) : (float.Parse(key.AsSpan(0, colon), CultureInfo.InvariantCulture), Color.Parse(key.AsSpan(colon + 1)));
    }
}
