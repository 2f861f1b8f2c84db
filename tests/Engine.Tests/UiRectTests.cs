/*
 * Checks the arithmetic of UiRect: anchors take a share of the parent, SizeDelta and the offsets
 * add to it, and the pivot is the point that gets placed. Positions count from the parent's pivot,
 * which is its middle here, with Y upwards.
 */
using System.Numerics;

namespace Keepfall.Engine.Tests;

public class UiRectTests : WorldTest
{
    static UiRect Make(UiRect? parent = null) => new SceneObject("r", new UiRect(), parent?.Object).Rect;

    [Fact]
    public void Size_and_place_hang_on_the_parent()
    {
        var parent = Make();
        parent.SizeDelta = new(400, 200);
        var child = Make(parent);
        child.AnchorMin = new(0, 0);
        child.AnchorMax = new(1, 0);
        child.Pivot = new(.5f, 0);
        child.SizeDelta = new(-40, 50);
        child.AnchoredPosition = new(0, 10);
        // The anchors span the parent's width, so 400 - 40 = 360; in height they coincide, which
        // leaves the 50 alone. The pivot sits 10 above the bottom edge at -100.
        Assert.Equal(new Vector2(360, 50), child.Size);
        Assert.Equal(new Vector3(0, -90, 0), child.LocalPosition);
        Assert.Equal(new Area(-180, 0, 360, 50), child.Area);

        var grandchild = Make(child);
        grandchild.AnchorMin = new(1, 1);
        grandchild.AnchorMax = new(1, 1);
        // The child's upper right corner: half of 360, and -90 + 50.
        Assert.Equal(new Vector3(180, -40, 0), grandchild.Position);
        parent.SizeDelta = new(600, 200);
        Assert.Equal(new Vector2(560, 50), child.Size);
        Assert.Equal(new Vector3(280, -40, 0), grandchild.Position);
    }

    [Fact]
    public void Offsets_move_one_edge_each()
    {
        var parent = Make();
        parent.SizeDelta = new(100, 100);
        var child = Make(parent);
        child.AnchorMin = Vector2.Zero;
        child.AnchorMax = Vector2.One;
        child.OffsetMin = new(10, 20);
        child.OffsetMax = new(-30, -40);
        // 100 - 10 - 30 by 100 - 20 - 40. Corner 0 is the lower left and corner 2 the upper right.
        Assert.Equal(new Vector2(60, 40), child.Size);
        Span<Vector3> corners = stackalloc Vector3[4];
        child.WorldCorners(corners);
        Assert.Equal(new Vector3(-40, -30, 0), corners[0]);
        Assert.Equal(new Vector3(20, 10, 0), corners[2]);
    }

    [Fact]
    public void Writing_the_pivot_moves_the_element_and_keeps_its_anchored_position()
    {
        var rect = Make();
        rect.AnchoredPosition = new(5, 5);
        rect.Pivot = new(0, 0);
        Assert.Equal(new Vector2(5, 5), rect.AnchoredPosition);
        // Area counts from the pivot, so with the pivot in the lower left corner it begins at 0.
        Assert.Equal(new Area(0, 0, 100, 100), rect.Area);
    }
}
