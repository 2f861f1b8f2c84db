/*
 * Works out a visual's fade, tint and added colour once as integer factors, then applies them to
 * its vertices. The constructor prepares the factors, Nothing and Plain judge from them alone, and
 * Apply overwrites the vertices in place, so applying it twice to the same ones shades them twice.
 */
namespace Keepfall.Engine;

/// <summary>The per-visual colour transform applied to vertices: fade, tint, white flash, grey and glow.</summary>
readonly ref struct Shade
{
    readonly uint red, green, blue, alpha; // 256 leaves a channel as it is.
    readonly uint keepAlpha;
    readonly uint add;

    public Shade(Visual visual)
    {
        var fade = visual.Branch.Alpha;
        var material = visual.Material;
        add = Excess(visual.Color);
        if (material is null)
        {
            // Vertex colours are premultiplied, so a fade scales all four channels alike.
            red = green = blue = alpha = Part(fade);
            keepAlpha = uint.MaxValue;
        }
        else
        {
            var tint = material.Tint;
            fade *= tint.A;
            (red, green, blue, alpha) = (Part(tint.R * fade), Part(tint.G * fade), Part(tint.B * fade), Part(fade));
            add = Sum(Sum(add, Excess(tint)), Bytes(material.Added, material.Greyness));
            keepAlpha = material.Glows ? 0x00FFFFFF : uint.MaxValue;
        }
    }

    public bool Nothing => alpha == 0;

    /// <summary>
    /// Part gives at most 256, so the AND is 256 only if all four factors are.
    /// </summary>
    public bool Plain => (red & green & blue & alpha) == 256 && add == 0 && keepAlpha == uint.MaxValue;

    public void Apply(Span<Vertex> vertices)
    {
        foreach (ref var vertex in vertices)
        {
            var c = vertex.Color;
            // Each byte is scaled alone: 200 with factor 128 becomes 200 * 128 >> 8 = 100.
            var shaded = (c & 255) * red >> 8 | (c >> 8 & 255) * green >> 8 << 8 | (c >> 16 & 255) * blue >> 8 << 16 | (c >> 24) * alpha >> 8 << 24;
            vertex.Color = shaded & keepAlpha;
            if (add != 0) vertex.Add = Sum(vertex.Add, add);
        }
    }

    static uint Part(float v) => (uint)(Math.Clamp(v, 0, 1) * 256 + .5f);

    /// <summary>Channel values above 1 become added colour.</summary>
    static uint Excess(Color c) => c is { R: <= 1, G: <= 1, B: <= 1 } ? 0 : Bytes(new(Math.Max(0, c.R - 1), Math.Max(0, c.G - 1), Math.Max(0, c.B - 1)), 0);

    static uint Bytes(Color c, float last) => (c with { A = 1 }).Premultiplied() & 0xFFFFFF | (uint)(Math.Clamp(last, 0, 1) * 255 + .5f) << 24;

    static uint Sum(uint a, uint b)
    {
        var sum = 0u;
        // Each byte stops at 255, so 200 + 100 can't carry into the next channel.
        for (var shift = 0; shift < 32; shift += 8) sum |= Math.Min(255, (a >> shift & 255) + (b >> shift & 255)) << shift;
        return sum;
    }
}
