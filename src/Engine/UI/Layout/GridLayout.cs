using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Children in cells, row by row from the upper left unless told otherwise.</summary>
public class GridLayout : ChildLayout
{
    /// <summary>0 leaves an axis to the children: a column is then as wide as its widest, and each stacks them by their own heights.</summary>
    public Vector2 CellSize { get; set; } = new(100);

    public Vector2 Spacing { get; set; }

    /// <summary>Cells in a row; 0 takes as many as there is room for.</summary>
    public int Columns { get; set; }

    /// <summary>Fixes the number of rows instead: the grid then fills column by column and grows sideways.</summary>
    public int Rows { get; set; }

    /// <summary>Keeps as near to a square as the number of children allows, whatever the room.</summary>
    public bool Square { get; set; }

    /// <summary>Fills a square grid column by column.</summary>
    public bool ColumnsFirst { get; set; }

    public bool RightToLeft { get; set; }

    public bool BottomUp { get; set; }

    public override float Preferred(int axis) => PaddingOf(axis) + Extent(Shape(Items), axis);

    public override void Place(int axis)
    {
        var grid = Shape(Items);
        var extent = Extent(grid, axis);
        var start = PaddingBefore(axis) + (Rect.Size[axis] - PaddingOf(axis) - extent) * Align.Fraction()[axis];
        var reversed = axis == 0 ? RightToLeft : BottomUp;
        var across = 0f;
        for (var column = 0; column < grid.Columns; column++)
        {
            var down = 0f;
            for (var row = 0; grid.At(column, row) is { } item; row++)
            {
                var size = SizeInCell(item, axis);
                var from = axis == 0 ? across : down;
                Put(item, axis, start + (reversed ? extent - from - size : from), size);
                down += size + Spacing.Y;
            }
            across += ColumnSize(grid, column, 0) + Spacing.X;
        }
    }

    float SizeInCell(SceneObject item, int axis) => CellSize[axis] > 0 ? CellSize[axis] : SizeOf(item, axis);

    float ColumnSize(Grid grid, int column, int axis)
    {
        var size = 0f;
        for (var row = 0; grid.At(column, row) is { } item; row++)
            size = axis == 0 ? MathF.Max(size, SizeInCell(item, 0)) : size + SizeInCell(item, 1) + (row > 0 ? Spacing.Y : 0);
        return size;
    }

    /// <summary>The size of all cells together, without the padding.</summary>
    float Extent(Grid grid, int axis)
    {
        var size = 0f;
        for (var column = 0; column < grid.Columns; column++)
            size = axis == 0 ? size + ColumnSize(grid, column, 0) + (column > 0 ? Spacing.X : 0) : MathF.Max(size, ColumnSize(grid, column, 1));
        return size;
    }

    Grid Shape(IReadOnlyList<SceneObject> items)
    {
        var byColumns = Square ? ColumnsFirst : Rows > 0;
        var wanted = Square ? (int)MathF.Ceiling(MathF.Sqrt(items.Count)) : Rows > 0 ? Rows : Columns > 0 ? Columns : Fitting(items);
        var line = Math.Max(1, Math.Min(wanted, items.Count));
        var lines = (items.Count + line - 1) / line;
        return byColumns ? new(items, lines, line, byColumns) : new(items, line, lines, byColumns);
    }

    /// <summary>How many columns there is room for.</summary>
    int Fitting(IReadOnlyList<SceneObject> items)
    {
        var widest = 1f;
        for (var i = 0; i < items.Count; i++) widest = MathF.Max(widest, SizeInCell(items[i], 0));
        return (int)MathF.Floor((Rect.Size.X - Padding.Width + Spacing.X + .01f) / (widest + Spacing.X));
    }

    private protected override int Settings() => HashCode.Combine(CellSize, Spacing, Columns, Rows, Square, ColumnsFirst, RightToLeft, BottomUp);

    readonly record struct Grid(IReadOnlyList<SceneObject> Items, int Columns, int Rows, bool ByColumns)
    {
        /// <summary>Null for an empty cell, and below the last row.</summary>
        public SceneObject? At(int column, int row)
        {
            var index = ByColumns ? row + column * Rows : column + row * Columns;
            return row < Rows && index < Items.Count ? Items[index] : null;
        }
    }
}
