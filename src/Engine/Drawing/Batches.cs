using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>
/// Merges quads of one texture into a draw call. A quad may join an earlier batch if it overlaps nothing drawn in between: ten buttons go in one
/// batch, their ten labels in the next.
/// </summary>
sealed class Batches
{
    /// <summary>How many batches to search back.</summary>
    const int Reach = 24;

    readonly List<Piece> pieces = [];
    readonly List<Batch> batches = [];
    int closed;

    /// <summary>Quads on their way into the picture, in drawing order.</summary>
    public QuadBuffer Placed { get; } = new();

    public void Clear()
    {
        Placed.Clear();
        pieces.Clear();
        batches.Clear();
        closed = 0;
    }

    /// <summary>Takes the quads placed since the last call, all of one texture. Those outside the picture are left out.</summary>
    public void Close(Texture texture)
    {
        var vertices = Placed.Segment.AsSpan(closed);
        var first = closed;
        closed += vertices.Length;
        if (vertices.IsEmpty) return;

        Vector2 min = vertices[0].Position, max = min;
        foreach (ref readonly var vertex in vertices)
        {
            min = Vector2.Min(min, vertex.Position);
            max = Vector2.Max(max, vertex.Position);
        }
        var cells = Cells.Of(min, max);
        if (cells.None) return;

        var index = Find(texture, cells);
        ref var batch = ref CollectionsMarshal.AsSpan(batches)[index];
        batch.Cells |= cells;
        batch.Length += vertices.Length;
        pieces.Add(new(first, vertices.Length, index));
        if (texture == Texture.White && batch.Texture.WhiteSpot is { } spot)
            foreach (ref var vertex in vertices) vertex.Uv = spot;
    }

    public void WriteTo(QuadBuffer quads)
    {
        quads.Clear();
        foreach (ref var batch in CollectionsMarshal.AsSpan(batches))
        {
            batch.Next = quads.Vertices.Length;
            quads.Add(batch.Texture, batch.Length / 4);
        }
        var all = quads.Segment.AsSpan();
        foreach (var piece in pieces)
        {
            ref var next = ref CollectionsMarshal.AsSpan(batches)[piece.Batch].Next;
            Placed.Vertices.Slice(piece.First, piece.Length).CopyTo(all[next..]);
            next += piece.Length;
        }
    }

    /// <summary>The earliest batch that the quads can join, or a new one.</summary>
    int Find(Texture texture, in Cells cells)
    {
        var found = -1;
        var all = CollectionsMarshal.AsSpan(batches);
        for (var i = all.Length - 1; i >= Math.Max(0, all.Length - Reach); i--)
        {
            ref var batch = ref all[i];
            if (batch.Texture == texture || texture == Texture.White && batch.Texture.WhiteSpot is not null) found = i;
            if (batch.Cells.Overlap(cells)) break;
        }
        if (found >= 0) return found;
        batches.Add(new() { Texture = texture });
        return batches.Count - 1;
    }

    readonly record struct Piece(int First, int Length, int Batch);

    struct Batch
    {
        public Texture Texture;
        public Cells Cells;
        public int Length;
        public int Next;
    }
}
