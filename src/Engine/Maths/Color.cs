/*
 * Keeps colours as unclamped floats, reads them from hex text and packs them for vertices. Parse
 * wraps TryParse, whose digits Bytes scales to 0..1; channels are clamped only on packing, in
 * Premultiplied and Byte.
 */
using System.Globalization;

namespace Keepfall.Engine;

/// <summary>A colour in straight alpha. Values outside 0..1 are kept: tints above 1 brighten what they colour.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public Color WithAlpha(float a) => this with { A = a };

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Lerp(Color a, Color b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    }

    /// <summary>Reads "#RGB", "#RRGGBB" or "#RRGGBBAA"; the "#" is optional.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        if (text.StartsWith("#")) text = text[1..];
        // Eight hex digits just fill the uint, so no accepted length overflows it.
        if (text.Length is not (3 or 6 or 8) || !uint.TryParse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var v)) return false;
        // Times 17 doubles a short digit: 8 gives 136, the same as 88.
        color = text.Length switch
        {
            3 => Bytes((v >> 8 & 15) * 17, (v >> 4 & 15) * 17, (v & 15) * 17, 255),
            6 => Bytes(v >> 16, v >> 8 & 255, v & 255, 255),
            _ => Bytes(v >> 24, v >> 16 & 255, v >> 8 & 255, v & 255),
        };
        return true;
    }

    public static Color Parse(ReadOnlySpan<char> text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour like #RRGGBB or #RRGGBBAA");

    /// <summary>Four bytes, red lowest, colour already multiplied by alpha: what vertices carry.</summary>
    public uint Premultiplied()
    {
        // Alpha is clamped before it multiplies, but colour only afterwards: red 2 at alpha .25
        // gives .5, packed as 128.
        var a = Math.Clamp(A, 0, 1);
        return Byte(R * a) | Byte(G * a) << 8 | Byte(B * a) << 16 | Byte(a) << 24;
    }

    static Color Bytes(uint r, uint g, uint b, uint a) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>
    /// The cast truncates, so .5 is added to round to nearest; 1 gives 255.5, hence 255.
    /// </summary>
    static uint Byte(float v) => (uint)(Math.Clamp(v, 0, 1) * 255 + .5f);
}
