using System.Numerics;
using System.Runtime.Intrinsics;

namespace Keepfall.Engine;

/// <summary>Screen coverage as a bit grid of 32 columns and 16 rows, for a fast, conservative overlap test.</summary>
readonly struct Cells(Vector512<uint> rows)
{
    const int Columns = 32, Rows = 16;

    readonly Vector512<uint> rows = rows;

    /// <summary>The cells that a rectangle covers of the picture, whose corners are (-1, -1) and (1, 1).</summary>
    public static Cells Of(Vector2 min, Vector2 max)
    {
        if (!(min.X < 1 && min.Y < 1 && max.X > -1 && max.Y > -1)) return default;
        var scale = new Vector2(Columns, Rows) / 2;
        var from = Vector2.Max((min + Vector2.One) * scale, Vector2.Zero);
        var to = Vector2.Min((max + Vector2.One) * scale, new(Columns - 1, Rows - 1));
        var columns = uint.MaxValue << (int)from.X & uint.MaxValue >> Columns - 1 - (int)to.X;
        var row = Vector512<uint>.Indices;
        var inRows = Vector512.GreaterThanOrEqual(row, Vector512.Create((uint)from.Y)) & Vector512.LessThanOrEqual(row, Vector512.Create((uint)to.Y));
        return new(Vector512.Create(columns) & inRows);
    }

    public bool None => rows == Vector512<uint>.Zero;

    public bool Overlap(in Cells other) => (rows & other.rows) != Vector512<uint>.Zero;

    public static Cells operator |(in Cells a, in Cells b) => new(a.rows | b.rows);
}
