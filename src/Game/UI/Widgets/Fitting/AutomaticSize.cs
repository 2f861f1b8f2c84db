using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Arranges the children that have a <see cref="RelativeUI"/> in a row, a column or a grid, by the engine's own layouts, and grows with them. The
/// edge at which they begin stays where it is.
/// </summary>
public sealed class AutomaticSize : Component
{
    public enum LayoutType { Auto, Horizontal, Vertical, Grid }

    public enum GridExtendType { HorizontalExtend, VerticalExtend, CubeExtend }

    /// <summary>Auto leaves the children where they are.</summary>
    public LayoutType layoutType;

    /// <summary>Takes the children's width or height.</summary>
    public bool updateXSize, updateYSize;

    /// <summary>Gives all children <see cref="elementSize"/>.</summary>
    public bool useElementSize;

    /// <summary>0 on an axis: all the room if the size there is fixed, else the child's own.</summary>
    public Vector2 elementSize;

    /// <summary>Margins.</summary>
    public float left_interval, right_interval, up_interval, bottom_interval;

    /// <summary>Gaps of a row and of a column.</summary>
    public float h_element_interval, v_element_interval;

    /// <summary>The last child comes leftmost.</summary>
    public bool h_leftOrRight;

    /// <summary>The first child comes highest; otherwise a column is built from the bottom up.</summary>
    public bool v_upOrBottom;

    /// <summary>A grid grows sideways, downwards, or stays nearly square.</summary>
    public GridExtendType gridExtendType;

    public float gridX_element_interval, gridY_element_interval;

    /// <summary>The columns of a grid that grows downwards, and the rows of one that grows sideways.</summary>
    public int gridX_element_Count, gridY_element_Count;

    /// <summary>A square grid fills its rows first.</summary>
    public bool grid_firstX;

    /// <summary>From left to right, and from the top down.</summary>
    public bool grid_leftOrRight, grid_upOrBottom;

    UiRect Rect => Object.Rect;

    public void UpdateAutoSize()
    {
        KeepEdge(layoutType switch
        {
            LayoutType.Auto => Vector2.Zero,
            LayoutType.Horizontal => new(h_leftOrRight ? 0 : 1, Rect.Pivot.Y),
            LayoutType.Vertical => new(Rect.Pivot.X, v_upOrBottom ? 1 : 0),
            _ => new(grid_leftOrRight ? 0 : 1, grid_upOrBottom ? 1 : 0),
        });
        SetElements();
        if (layoutType == LayoutType.Auto)
        {
            var around = Rect.GetAutoSize(false, left_interval, right_interval, up_interval, bottom_interval);
            Rect.SetSize(new(updateXSize ? around.X : Rect.Size.X, updateYSize ? around.Y : Rect.Size.Y));
            return;
        }
        Layout().Padding = new(left_interval, up_interval, right_interval, bottom_interval);
        var fitter = Object.GetOrAdd<SizeFitter>();
        fitter.FitWidth = updateXSize;
        fitter.FitHeight = updateYSize;
    }

    protected override void OnLateFrame() => UpdateAutoSize();

    ChildLayout Layout()
    {
        if (layoutType == LayoutType.Grid) return Grid();
        LineLayout line = layoutType == LayoutType.Horizontal ? Object.GetOrAdd<RowLayout>() : Object.GetOrAdd<ColumnLayout>();
        line.Align = Align.BottomLeft;
        line.Spacing = layoutType == LayoutType.Horizontal ? h_element_interval : v_element_interval;
        line.Reversed = layoutType == LayoutType.Horizontal ? h_leftOrRight : !v_upOrBottom;
        return line;
    }

    GridLayout Grid()
    {
        var grid = Object.GetOrAdd<GridLayout>();
        grid.CellSize = Vector2.Zero;
        grid.Spacing = new(gridX_element_interval, gridY_element_interval);
        grid.Columns = gridExtendType == GridExtendType.VerticalExtend ? Math.Max(gridX_element_Count, 1) : 0;
        grid.Rows = gridExtendType == GridExtendType.HorizontalExtend ? Math.Max(gridY_element_Count, 1) : 0;
        grid.Square = gridExtendType == GridExtendType.CubeExtend;
        grid.ColumnsFirst = !grid_firstX;
        grid.RightToLeft = !grid_leftOrRight;
        grid.BottomUp = !grid_upOrBottom;
        grid.Align = (grid_leftOrRight, grid_upOrBottom) switch
        {
            (true, true) => Align.TopLeft,
            (false, true) => Align.TopRight,
            (true, false) => Align.BottomLeft,
            _ => Align.BottomRight,
        };
        return grid;
    }

    /// <summary>A rectangle grows about its pivot, so that goes to the edge that stays.</summary>
    void KeepEdge(Vector2 pivot)
    {
        if (Rect.Pivot == pivot) return;
        var style = Rect.GetLayoutStyle();
        style.pivot = pivot;
        Rect.SetLayoutStyle(style, staySize: true, stayPos: true);
    }

    void SetElements()
    {
        var room = Rect.Size - new Vector2(left_interval + right_interval, up_interval + bottom_interval);
        foreach (var child in Object.Children)
        {
            if (child.Get<RelativeUI>() is null) child.GetOrAdd<LayoutItem>().Ignored = true;
            else if (useElementSize)
            {
                child.Rect.SetSize(new(
                    elementSize.X > 0 ? elementSize.X : updateXSize ? child.Rect.Size.X : room.X,
                    elementSize.Y > 0 ? elementSize.Y : updateYSize ? child.Rect.Size.Y : room.Y));
            }
        }
    }
}
