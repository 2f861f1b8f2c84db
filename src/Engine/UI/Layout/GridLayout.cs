using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Children in cells of one size, row by row.</summary>
public class GridLayout : ChildLayout
{
    public Vector2 CellSize { get; set; } = new(100);

    public Vector2 Spacing { get; set; }

    /// <summary>Cells in a row; 0 takes as many as there is room for.</summary>
    public int Columns { get; set; }

    /// <summary>Fixes the number of rows instead: the grid then fills column by column and grows to the right.</summary>
    public int Rows { get; set; }

    public override float Preferred(int axis)
    {
        var (columns, rows) = Shape(Items.Count);
        var count = axis == 0 ? columns : rows;
        return PaddingOf(axis) + count * CellSize[axis] + Math.Max(0, count - 1) * Spacing[axis];
    }

    public override void Place(int axis)
    {
        var items = Items;
        var (columns, rows) = Shape(items.Count);
        var start = PaddingBefore(axis) + (Rect.Size[axis] - Preferred(axis)) * Align.Fraction()[axis];
        items = Items;
        for (var i = 0; i < items.Count; i++)
        {
            var cell = Rows > 0 ? (i / rows, i % rows) : (i % columns, i / columns);
            Put(items[i], axis, start + (axis == 0 ? cell.Item1 : cell.Item2) * (CellSize[axis] + Spacing[axis]), CellSize[axis]);
        }
    }

    (int Columns, int Rows) Shape(int count)
    {
        if (Rows > 0) return ((count + Rows - 1) / Rows, Math.Min(Rows, Math.Max(1, count)));
        var fitting = (int)MathF.Floor((Rect.Size.X - Padding.Width + Spacing.X + .01f) / (CellSize.X + Spacing.X));
        var columns = Columns > 0 ? Columns : Math.Max(1, fitting);
        return (Math.Min(columns, Math.Max(1, count)), (count + columns - 1) / columns);
    }

    private protected override int Settings() => HashCode.Combine(CellSize, Spacing, Columns, Rows);
}
