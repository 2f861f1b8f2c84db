/*
 * Cuts each quad, as a convex polygon, by the four sides of a mask piece, then passes what is left
 * to the next outer mask by recursion. What survives the outermost mask is split into quads again
 * and added to the batch. Branch.RefreshSides must have run for the same camera, as sides and
 * vertices are compared in picture coordinates.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Keepfall.Engine;

/// <summary>Clips quads against masks on the CPU, so that masked and unmasked quads share a batch.</summary>
static class Clipper
{
    /// <summary>Each mask side can add a corner to a quad; this allows six nested masks.</summary>
    const int MostCorners = 4 + 4 * 6;

    public static void Add(QuadBuffer to, Texture texture, ReadOnlySpan<Vertex> quads, Branch clip)
    {
        for (; !quads.IsEmpty; quads = quads[4..]) AddInside(to, texture, quads[..4], clip);
    }

    /// <summary>Adds the part of a convex polygon that lies inside this mask and all outer ones.</summary>
    [SkipLocalsInit]
    static void AddInside(QuadBuffer to, Texture texture, ReadOnlySpan<Vertex> polygon, Branch mask)
    {
        Span<Vertex> corners = stackalloc Vertex[MostCorners];
        Span<Vertex> spare = stackalloc Vertex[MostCorners];
        for (var sides = mask.Sides; !sides.IsEmpty; sides = sides[4..])
        {
            // Each piece starts from the whole polygon again, since cutting for the last one
            // overwrote the buffers.
            polygon.CopyTo(corners);
            var count = polygon.Length;
            foreach (var side in sides[..4]) count = Cut(ref corners, ref spare, count, side);
            if (count == 0) continue;
            if (mask.NextClip is { } outer) AddInside(to, texture, corners[..count], outer);
            else AddFan(to, texture, corners[..count]);
        }
    }

    static void AddFan(QuadBuffer to, Texture texture, ReadOnlySpan<Vertex> corners)
    {
        // Five corners give the quads 0 1 2 3 and 0 3 4 4; the doubled corner makes the last one a
        // triangle. Fewer than three corners give nothing.
        for (var i = 1; i + 1 < corners.Length; i += 2)
            ((ReadOnlySpan<Vertex>)[corners[0], corners[i], corners[i + 1], corners[Math.Min(i + 2, corners.Length - 1)]]).CopyTo(to.Add(texture));
    }

    static int Cut(ref Span<Vertex> corners, ref Span<Vertex> spare, int count, Vector3 side)
    {
        var inside = 0;
        for (var i = 0; i < count; i++)
            if (Height(corners[i], side) >= 0) inside++;
        // A convex polygon gains at most one corner per side, as when a square loses a tip and has
        // five. At the buffer's limit the side is skipped, because there is no room for another
        // corner.
        if (inside == count || inside == 0 || count == MostCorners) return inside == 0 ? 0 : count;

        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            ref var a = ref corners[i];
            ref var b = ref corners[i + 1 < count ? i + 1 : 0];
            float from = Height(a, side), to = Height(b, side);
            if (from >= 0) spare[kept++] = a;
            // Heights of 3 and -1 put the new corner at 3 / 4 of the edge. The signs differ here,
            // so the divisor is never zero.
            if (from >= 0 != to >= 0) spare[kept++] = Between(a, b, from / (from - to));
        }
        // Swapping the caller's spans hands the result to the next cut without copying.
        var old = corners;
        corners = spare;
        spare = old;
        return kept;
    }

    static float Height(in Vertex v, Vector3 side) => v.Position.X * side.X + v.Position.Y * side.Y + side.Z;

    static Vertex Between(in Vertex a, in Vertex b, float t) => new(
        Vector2.Lerp(a.Position, b.Position, t), Vector2.Lerp(a.Uv, b.Uv, t), Mix(a.Color, b.Color, t), Mix(a.Add, b.Add, t));

    static uint Mix(uint a, uint b, float t)
    {
        // Otherwise the four bytes blend separately, rounded to nearest: 0 and 255 at .5 give 128.
        if (a == b) return a;
        var mixed = 0u;
        for (var shift = 0; shift < 32; shift += 8)
            mixed |= (uint)((a >> shift & 255) * (1 - t) + (b >> shift & 255) * t + .5f) << shift;
        return mixed;
    }
}
