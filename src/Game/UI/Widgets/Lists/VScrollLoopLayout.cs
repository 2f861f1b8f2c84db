using System.Numerics;

namespace Keepfall.Game;

/// <summary>A recycling list that lays its entries out in a row, a column or a grid. Every entry has the template's size.</summary>
public class VScrollLoopLayout : VScrollLoop
{
    public enum Layout { Horizontal, Vertical, Grid }

    public enum Corner { UpperLeft, UpperRight, LowerLeft, LowerRight }

    public enum Axis { Horizontal, Vertical }

    public enum Lines { Flexible, FixedColumnCount, FixedRowCount }

    public Layout GroupLayout { get; set => Change(ref field, value); }

    public Edges Padding { get; set => Change(ref field, value); }

    public Vector2 Spacing { get; set => Change(ref field, value); }

    /// <summary>Where the entries lie when there is more room than they need.</summary>
    public Align ChildAlignment { get; set => Change(ref field, value); }

    /// <summary>Starts a row at the right, a column at the bottom.</summary>
    public bool ReverseArrangement { get; set => Change(ref field, value); }

    /// <summary>Makes the content as wide as the view or as its entries need.</summary>
    public bool HorizontalFit { get; set => Change(ref field, value); }

    public bool VerticalFit { get; set => Change(ref field, value); }

    /// <summary>The corner of a grid's first entry.</summary>
    public Corner StartCorner { get; set => Change(ref field, value); }

    /// <summary>Whether a grid fills row by row or column by column.</summary>
    public Axis StartAxis { get; set => Change(ref field, value); }

    /// <summary>Whether a grid has a fixed number of columns or rows. Flexible fits as many as there is room for.</summary>
    public Lines Constraint { get; set => Change(ref field, value); }

    public int ConstraintCount { get; set => Change(ref field, value); } = 1;

    protected override void Arrange(List<LoopData> entries)
    {
        var (constraint, count, corner, axis) = GroupLayout switch
        {
            Layout.Horizontal => (Lines.FixedRowCount, 1, ReverseArrangement ? Corner.LowerRight : Corner.LowerLeft, Axis.Horizontal),
            Layout.Vertical => (Lines.FixedColumnCount, 1, ReverseArrangement ? Corner.LowerLeft : Corner.UpperLeft, Axis.Vertical),
            _ => (Constraint, Math.Max(1, ConstraintCount), StartCorner, StartAxis),
        };
        var cell = ItemTemplate!.Size;
        var pitch = cell + Spacing;
        var padding = new Vector2(Padding.Width, Padding.Height);
        var size = new Vector2(HorizontalFit ? View.Size.X : Content.Size.X, VerticalFit ? View.Size.Y : Content.Size.Y);

        // The lines run along the start axis.
        var along = (int)axis;
        var perLine = constraint switch
        {
            Lines.Flexible => (int)MathF.Floor((size - padding - cell)[along] / pitch[along]) + 1,
            Lines.FixedColumnCount when along == 0 => count,
            Lines.FixedRowCount when along == 1 => count,
            _ => Lined(count),
        };
        perLine = Math.Clamp(perLine, 1, entries.Count);
        Vector2 cells = default;
        (cells[along], cells[1 - along]) = (perLine, Lined(perLine));

        var block = cell + pitch * (cells - Vector2.One);
        if (HorizontalFit) size.X = MathF.Max(size.X, block.X + padding.X);
        if (VerticalFit) size.Y = MathF.Max(size.Y, block.Y + padding.Y);
        if (HorizontalFit || VerticalFit) Content.SetSize(size);

        var place = ChildAlignment.Fraction();
        var start = new Vector2(Padding.Left, Padding.Bottom) + (size - padding - block) * new Vector2(place.X, 1 - place.Y);
        if (corner is Corner.UpperRight or Corner.LowerRight) (start.X, pitch.X) = (start.X + block.X - cell.X, -pitch.X);
        if (corner is Corner.UpperLeft or Corner.UpperRight) (start.Y, pitch.Y) = (start.Y + block.Y - cell.Y, -pitch.Y);
        for (var i = 0; i < entries.Count; i++)
        {
            var (column, row) = along == 0 ? (i % perLine, i / perLine) : (i / perLine, i % perLine);
            var at = start + pitch * new Vector2(column, row);
            entries[i].Rect = new(at.X, at.Y, cell.X, cell.Y);
            entries[i].Name = $"{column}_{row}";
        }

        int Lined(int inEach) => (entries.Count + inEach - 1) / inEach;
    }
}
