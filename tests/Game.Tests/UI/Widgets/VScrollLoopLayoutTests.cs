/*
 * Checks where VScrollLoopLayout puts its entries in rows, columns and grids. Place adds the
 * entries, runs a frame so that they are laid out, and returns the corners and names of the first
 * and the last. Names are column_row, counted from 0, and y grows upwards, so in a list that runs
 * down the first entry has the highest y.
 */
using System.Numerics;
using static Keepfall.Game.VScrollLoopLayout;

namespace Keepfall.Game.Tests;

/// <summary>Entries of 100 x 40 with 10 between them, in a view of 330 x 200 on content of the same size.</summary>
public sealed class VScrollLoopLayoutTests : UiTest
{
    readonly VScrollLoopLayout list;

    public VScrollLoopLayoutTests()
    {
        var view = Make("view", 330, 200);
        // Content starts as large as the view, so alignment and corner can be seen even when there
        // are too few entries to fill it.
        list = view.Add(new VScrollLoopLayout { Content = Make("content", 330, 200, view).Rect, ItemTemplate = Make("row", 100, 40).Rect, Spacing = new(10) });
    }

    /// <summary>Lower left corners of the first and the last entry, and their names.</summary>
    (float, float, float, float, string) Place(int entries)
    {
        var all = Enumerable.Range(0, entries).Select(i => list.AddData(i)).ToList();
        World.RunFrame(.02);
        return (all[0].Rect.X, all[0].Rect.Y, all[^1].Rect.X, all[^1].Rect.Y, $"{all[0].Name} {all[^1].Name}");
    }

    /// <summary>
    /// Five rows need 5 * 40 + 4 * 10 = 240, so the content grows past 200 and the first entry lies
    /// at 240 - 40 = 200. Two rows need only 90; the content stays at the view's 200, and centring
    /// leaves (200 - 90) / 2 = 55 below them.
    /// </summary>
    [Theory]
    [InlineData(Layout.Vertical, false, Align.TopLeft, 5, 0, 200, 0, 0, "0_0 0_4")]
    [InlineData(Layout.Vertical, true, Align.TopLeft, 5, 0, 0, 0, 200, "0_0 0_4")]
    [InlineData(Layout.Vertical, false, Align.Center, 2, 115, 105, 115, 55, "0_0 0_1")]
    [InlineData(Layout.Horizontal, false, Align.BottomLeft, 4, 0, 0, 330, 0, "0_0 3_0")]
    [InlineData(Layout.Horizontal, true, Align.BottomLeft, 4, 330, 0, 0, 0, "0_0 3_0")]
    public void Rows_and_columns(Layout kind, bool reverse, Align align, int entries, float x, float y, float lastX, float lastY, string names)
    {
        (list.GroupLayout, list.ReverseArrangement, list.ChildAlignment, list.HorizontalFit, list.VerticalFit) = (kind, reverse, align, true, true);
        Assert.Equal((x, y, lastX, lastY, names), Place(entries));
    }

    /// <summary>
    /// Three columns need 320 of 330, so the fourth entry starts row 1 at 160 - 50 = 110. Two
    /// entries from the right use only 210, which puts the first at 110. Ten entries filled by
    /// column in 3 columns need 4 rows, so index 9 is 2_1. A row count of 0 acts as 1.
    /// </summary>
    [Theory]
    [InlineData(Axis.Horizontal, Lines.Flexible, 9, Corner.UpperLeft, 4, 0, 160, 0, 110, "0_0 0_1")]
    [InlineData(Axis.Horizontal, Lines.FixedColumnCount, 3, Corner.UpperRight, 2, 110, 160, 0, 160, "0_0 1_0")]
    [InlineData(Axis.Vertical, Lines.FixedColumnCount, 3, Corner.LowerLeft, 10, 0, 10, 220, 60, "0_0 2_1")]
    [InlineData(Axis.Vertical, Lines.FixedRowCount, 0, Corner.UpperLeft, 3, 0, 160, 220, 160, "0_0 2_0")]
    public void Grids(Axis axis, Lines lines, int count, Corner corner, int entries, float x, float y, float lastX, float lastY, string names)
    {
        (list.GroupLayout, list.StartAxis, list.Constraint, list.ConstraintCount, list.StartCorner) = (Layout.Grid, axis, lines, count, corner);
        Assert.Equal((x, y, lastX, lastY, names), Place(entries));
    }

    [Fact]
    public void A_changed_view_lays_out_anew()
    {
        (list.GroupLayout, list.HorizontalFit, list.VerticalFit) = (Layout.Grid, true, true);
        Place(10);
        Assert.Equal(new Vector2(330, 200), list.Content.Size);
        list.Object.Rect.SizeDelta = new(100, 200);
        World.RunFrame(.02);
        // At a width of 100 a single column is left: 10 * 40 + 9 * 10 = 490.
        Assert.Equal(new Vector2(100, 490), list.Content.Size);
    }
}
