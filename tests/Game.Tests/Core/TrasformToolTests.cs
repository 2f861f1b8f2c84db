/*
 * Checks the helpers for rectangles and for the tree of objects. NewRect builds centred rectangles
 * under screen, a root of 1000 by 600 made anew for each test, so expected places can be worked
 * out from plain halves. Later tests use the same root as a parent for adding and removing
 * children and for setting layers.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public class TrasformToolTests : WorldTest
{
    static UiRect NewRect(UiRect? parent, float x, float y, float width, float height) =>
        (UiRect)new SceneObject("rect", new UiRect { AnchoredPosition = new(x, y), SizeDelta = new(width, height) }, parent?.Object).Transform;

    readonly UiRect screen;

    public TrasformToolTests() => screen = NewRect(null, 0, 0, 1000, 600);

    [Fact]
    public void An_offset_read_back_changes_nothing()
    {
        var rect = NewRect(screen, 30, -20, 200, 100);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(0, 1), new(0, 1), new(.2f, .9f));
        var (offset, place) = (rect.GetOffsetMin(), rect.AnchoredPosition);
        // Moved away first, so that the next call really has to bring the rectangle back.
        rect.SetOffsetMin(offset + Vector2.One);
        rect.SetOffsetMin(offset);
        Assert.Equal(place, rect.AnchoredPosition);
        // The offset is counted from the parent's lower left corner: x is 30 less .2 of the width
        // 200, y is the anchor at 600, less 20, less .9 of the height 100.
        Assert.Equal(new Vector2(30 - 40, 600 - 20 - 90), offset);
    }

    [Fact]
    public void Another_style_leaves_the_element_where_it_was()
    {
        var rect = NewRect(screen, 30, -20, 200, 100);
        var center = rect.GetCenterPos();
        // With stayPos a new pivot must change the anchored position, or the rectangle would jump
        // by the distance between the pivots.
        rect.SetLayoutStyle(new() { pivot = new(0, 1) }, staySize: true, stayPos: true);
        Assert.Equal(center, rect.GetCenterPos());
        Assert.Equal((center.Y - 50, center.Y + 50), (rect.GetDownPosY(), rect.GetUpPosY()));
        // The anchors now lie on opposite corners of the parent, and staySize must still keep 200
        // by 100.
        rect.SetLayoutStyle(new() { anchorMin = Vector2.Zero, anchorMax = Vector2.One }, staySize: true, stayPos: false);
        Assert.Equal(new(200, 100), rect.Size);
    }

    /// <summary>
    /// The squares are 100 wide, so they are apart only beyond 100; touching gives 0. The results
    /// are 1 left, 2 right, 3 below and 4 above, and at (-500, 101) above wins although the
    /// distance to the left is greater.
    /// </summary>
    [Theory]
    [InlineData(0, -101, 3)]
    [InlineData(-500, 101, 4)]
    [InlineData(-101, 0, 1)]
    [InlineData(101, 0, 2)]
    [InlineData(100, 0, 0)]
    [InlineData(3, 5, 0)]
    public void Sides_are_told_with_above_and_below_first(float x, float y, int side) =>
        Assert.Equal(side, TrasformTool.RectIn(NewRect(screen, x, y, 100, 100), NewRect(screen, 0, 0, 100, 100)));

    [Fact]
    public void Rectangles_that_touch_dont_overlap()
    {
        var rect = NewRect(screen, 0, 0, 100, 100);
        Assert.False(rect.Overlaps(NewRect(screen, 100, 0, 100, 100)));
        var mirrored = NewRect(screen, 99, 0, 100, 100);
        Assert.True(rect.Overlaps(mirrored));
        // Mirroring turns the width negative. The plain test then finds no overlap, and
        // allowInverse puts the edges in order first.
        mirrored.LocalScale = new(-1, 1, 1);
        Assert.False(rect.Overlaps(mirrored));
        Assert.True(rect.Overlaps(mirrored, allowInverse: true));

        var area = new Area(0, 0, 1, 1);
        TrasformTool.Combin(ref area, new(2, 3, 1, 1));
        // The area grows to hold both: from 0 to 2 + 1 across and from 0 to 3 + 1 up.
        Assert.Equal(new(0, 0, 3, 4), area);
    }

    [Fact]
    public void Children_are_added_and_removed_at_the_end()
    {
        var list = screen.Object;
        list.ResetChildrenCount(5, () => new SceneObject("row"));
        var first = list.Child(0);
        List<int> removed = [];
        // Nothing has to be made when the count shrinks, so the factory may be null. Removal runs
        // from the last index down, which leaves the first children in place.
        list.ResetChildrenCount(2, null, (i, _) => removed.Add(i));
        list.ResetChildrenCount(2, null);
        Assert.Equal([4, 3, 2], removed);
        Assert.Same(first, list.Child(0));

        list.ClearChildren();
        // ClearChildren switches the children off at once, but they leave the tree only with the
        // next frame.
        Assert.Equal(2, list.ChildCount);
        Assert.False(first.Active);
        World.RunFrame(.02);
        Assert.Equal(0, list.ChildCount);
    }

    [Fact]
    public void A_marked_object_keeps_its_layer_but_not_its_children()
    {
        var middle = new SceneObject("middle", screen.Object) { Tag = "IgnoreChangeLayer" };
        var leaf = new SceneObject("leaf", middle) { Active = false };
        // SetLayer passes over the tagged object itself and goes on to its children, inactive ones
        // too.
        screen.Object.SetLayer("UI2");
        Assert.Equal((Layers.UI2, 0, Layers.UI2), (screen.Object.Layer, middle.Layer, leaf.Layer));
        Assert.Equal($"rect->middle->leaf->{leaf.Id}", leaf.GetPath());
    }

    [Fact]
    public void A_panel_fits_itself_around_its_children()
    {
        var panel = NewRect(screen, 0, 0, 300, 300);
        NewRect(panel, 7, 7, 900, 900).Object.Active = false;
        // The only child is inactive and doesn't count, so the panel keeps its own size and no
        // margins are added.
        Assert.Equal(new(300, 300), panel.GetAutoSize(false, 10, 10, 10, 10));

        var (a, b) = (NewRect(panel, 50, 0, 100, 50), NewRect(panel, 200, 25, 100, 100));
        panel.AotuSize(false, left: 10, right: 20, top: 30, bottom: 40);
        // Together the children span 250 by 100: x from 0 to 250, y from -25 to 75. The margins
        // add 10 + 20 and 30 + 40.
        Assert.Equal(new(280, 170), panel.Size);
        Assert.Equal(Vector3.Zero, panel.LocalPosition);
        // Counted from the panel's lower left corner at (-140, -85): the margin, then half the
        // size of a. The children move together, so their distance stays (150, 25).
        Assert.Equal(new Vector3(-140 + 10 + 50, -85 + 40 + 25, 0), a.LocalPosition);
        Assert.Equal(new Vector3(150, 25, 0), b.LocalPosition - a.LocalPosition);
    }

    /// <summary>
    /// The path is 2 long and walked at 1 a second. At 2.5 seconds the walker has jumped to the
    /// start and stands at .5, or with cycle has turned round and stands at 1.5.
    /// </summary>
    [Theory]
    [InlineData(false, new[] { .5f, 1.5f, .5f, 1.5f })]
    [InlineData(true, new[] { .5f, 1.5f, 1.5f, .5f })]
    public void A_walk_starts_again_or_goes_back(bool cycle, float[] places)
    {
        Vector3[] points = [default, new(1, 0, 0), new(2, 0, 0)];
        var walker = new SceneObject("cloud").Add<Walker>();
        walker.StartRoutine(walker.Transform.MoveWithPath(points, 1, cycle));
        World.RunFor(.5);
        foreach (var place in places)
        {
            Assert.Equal(place, walker.Transform.Position.X, .1f);
            World.RunFor(1);
        }
    }

    sealed class Walker : Component;
}
