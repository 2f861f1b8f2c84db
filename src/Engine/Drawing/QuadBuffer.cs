using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>
/// Quads in drawing order, four corners each (bottom left, top left, top right, bottom right), grouped by texture. Keeps its memory when emptied.
/// </summary>
public sealed class QuadBuffer
{
    /// <summary>Vertices to make room for with the second quad, since a drawing that has two mostly gets more.</summary>
    const int LeastGrown = 64;

    readonly List<(Texture Texture, int FirstVertex)> runs = new(capacity: 4);
    Vertex[] vertices = [];
    int count;

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, count);

    /// <summary>The vertices as a part of their array, for APIs that take no span.</summary>
    public ArraySegment<Vertex> Segment => new(vertices, 0, count);

    /// <summary>Each texture with the place of its first corner; a run ends where the next begins.</summary>
    public ReadOnlySpan<(Texture Texture, int FirstVertex)> Runs => CollectionsMarshal.AsSpan(runs);

    /// <summary>The corners of the quad that was added last.</summary>
    public Span<Vertex> Last => vertices.AsSpan(count - 4, 4);

    public void Clear()
    {
        count = 0;
        runs.Clear();
    }

    /// <summary>Room for quads of a texture; the caller fills all their corners.</summary>
    public Span<Vertex> Add(Texture texture, int quads = 1)
    {
        var first = count;
        if (runs.Count == 0 || runs[^1].Texture != texture) runs.Add((texture, first));
        count += quads * 4;
        if (count > vertices.Length) Array.Resize(ref vertices, Math.Max(count, vertices.Length == 0 ? 0 : Math.Max(LeastGrown, vertices.Length * 2)));
        return vertices.AsSpan(first, quads * 4);
    }

    /// <summary>Makes room for so many quads in all.</summary>
    public void Reserve(int quads)
    {
        if (quads * 4 > vertices.Length) Array.Resize(ref vertices, quads * 4);
    }

    /// <summary>An upright quad with the texture's part between two corners; <paramref name="uv"/> counts from the upper left.</summary>
    public void Add(Texture texture, Area place, Area uv, uint color, uint add = 0)
    {
        var corners = Add(texture);
        corners[0] = new(place.Min, new(uv.X, uv.Y + uv.Height), color, add);
        corners[1] = new(new Vector2(place.X, place.Y + place.Height), uv.Min, color, add);
        corners[2] = new(place.Max, new(uv.X + uv.Width, uv.Y), color, add);
        corners[3] = new(new Vector2(place.X + place.Width, place.Y), uv.Max, color, add);
    }

    /// <summary>A sprite over a rectangle that is then turned, scaled and moved.</summary>
    public void Add(Sprite sprite, Area place, Matrix3x2 map, uint color)
    {
        Add(sprite.Texture, place, sprite.Uv, color);
        foreach (ref var corner in Last) corner.Position = Vector2.Transform(corner.Position, map);
    }
}
