/*
 * Checks where rows, columns and grids put their children, and how SizeFitter and LayoutItem
 * change sizes. Group builds a parent with a layout and children of given sizes, a frame or
 * Layouts.Flush lets the layout work, and Places writes the outcome as text to compare. Layouts
 * don't act at the moment something changes, so a test that reads places without either of the two
 * sees the old ones.
 */
using System.Numerics;

namespace Keepfall.Engine.Tests;

public class LayoutTests : UiTest
{
    static string Places(SceneObject of) => string.Join(' ', of.Children.ToArray().Where(c => c.Active).Select(c =>
    {
        // The local position is that of the pivot and Area is measured from the pivot, so their
        // sum is an edge. Y is turned round to count down from the parent's top, and the result
        // reads "left,top:width x height" in child order.
        var (parent, own, at) = (of.Rect.Area, c.Rect.Area, c.Rect.LocalPosition);
        return $"{at.X + own.X - parent.X:0},{parent.Y + parent.Height - at.Y - own.Y - own.Height:0}:{own.Width:0}x{own.Height:0}";
    }));

    SceneObject Group(ChildLayout layout, float width, float height, params (float Width, float Height)[] children)
    {
        var made = Make("group", width, height);
        made.Add(layout);
        foreach (var (w, h) in children) Make("child", w, h, made);
        return made;
    }

    /// <summary>
    /// Built anew at each reading, so the layouts in it are fresh components. The children are
    /// 50x20, 30x40 and 20x10. In the first row that gives 5, then 5 + 50 + 10 = 65, then 65 + 30 +
    /// 10 = 105. Sharing gives (200 - 2 * 10) / 3 = 60 each. Square puts three children in two
    /// columns, though five would fit. Without a cell size each column stacks by itself: the third
    /// child comes at 20 + 5 = 25, beside the 40 high second one.
    /// </summary>
    public static TheoryData<ChildLayout, string> Groups => new()
    {
        { new RowLayout { Spacing = 10, Padding = new(5, 6, 7, 8) }, "5,6:50x20 65,6:30x40 105,6:20x10" },
        { new RowLayout { Spacing = 10, Reversed = true }, "70,0:50x20 30,0:30x40 0,0:20x10" },
        { new RowLayout { Align = Align.Center }, "50,40:50x20 100,30:30x40 130,45:20x10" },
        { new RowLayout { Share = true, Stretch = true, Spacing = 10 }, "0,0:60x100 70,0:60x100 140,0:60x100" },
        { new ColumnLayout { Align = Align.BottomRight, Spacing = 5 }, "150,20:50x20 170,45:30x40 180,90:20x10" },
        { new GridLayout { CellSize = new(60, 30), Spacing = new(10, 5) }, "0,0:60x30 70,0:60x30 0,35:60x30" },
        { new GridLayout { CellSize = new(60, 30), Columns = 1 }, "0,0:60x30 0,30:60x30 0,60:60x30" },
        { new GridLayout { CellSize = new(60, 30), Rows = 2 }, "0,0:60x30 0,30:60x30 60,0:60x30" },
        { new GridLayout { CellSize = new(30), Square = true }, "0,0:30x30 30,0:30x30 0,30:30x30" },
        { new GridLayout { CellSize = new(30), Square = true, ColumnsFirst = true }, "0,0:30x30 0,30:30x30 30,0:30x30" },
        { new GridLayout { CellSize = new(30), Columns = 2, RightToLeft = true, BottomUp = true }, "30,30:30x30 0,30:30x30 30,0:30x30" },
        { new GridLayout { CellSize = default, Columns = 2, Spacing = new(5) }, "0,0:50x20 55,0:30x40 0,25:20x10" },
        { new GridLayout { CellSize = default, Columns = 2, Spacing = new(5), RightToLeft = true }, "35,0:50x20 0,0:30x40 65,25:20x10" },
    };

    [Theory]
    [MemberData(nameof(Groups), DisableDiscoveryEnumeration = true)]
    public void Groups_place_their_children(ChildLayout layout, string expected)
    {
        // At 150 two cells of 60 with a gap of 10 fit, a third would need 200.
        var group = Group(layout, layout is GridLayout ? 150 : 200, 100, (50, 20), (30, 40), (20, 10));
        World.RunFrame(.02);
        Assert.Equal(expected, Places(group));
    }

    [Fact]
    public void Changes_are_noticed_and_sleeping_children_skipped()
    {
        var group = Group(new RowLayout(), 200, 100, (50, 20), (30, 20), (20, 20));
        World.RunFrame(.02);
        group.Child(0).Active = false;
        World.RunFrame(.02);
        Assert.Equal("0,0:30x20 30,0:20x20", Places(group));
        group.Child(1).Rect.SizeDelta = new(60, 20);
        World.RunFrame(.02);
        Assert.Equal("0,0:60x20 60,0:20x20", Places(group));
        group.Child(2).MoveFirst();
        World.RunFrame(.02);
        Assert.Equal("0,0:20x20 20,0:60x20", Places(group));
        // What a tween moves stays where the tween put it.
        group.Child(0).Rect.AnchoredPosition += new Vector2(7, 0);
        World.RunFrame(.02);
        Assert.Equal("7,0:20x20 20,0:60x20", Places(group));
        group.Get<RowLayout>()!.Enabled = false;
        // With the layout off nobody makes room: the child comes back at its old place, over the
        // others.
        group.Child(1).Active = true;
        World.RunFrame(.02);
        Assert.Equal("7,0:20x20 0,0:50x20 20,0:60x20", Places(group));
    }

    [Fact]
    public void A_bubble_takes_the_size_of_its_texts_at_once_when_asked()
    {
        var bubble = Group(new ColumnLayout { Padding = new(10, 10, 10, 10), Stretch = true }, 120, 10);
        bubble.Add(new SizeFitter { FitWidth = false });
        var text = Make("text", 5, 5, bubble);
        text.Add(new Text { Size = 20, Wrap = true, Text = "一二三四五六七" });
        text.Add(new SizeFitter { FitWidth = false });
        // Width goes inwards before height comes out: 120 less the padding leaves the text 100,
        // five characters of 20 to a line. Seven make two lines of 25, and 50 + 20 is the 70 of
        // the bubble.
        Layouts.Flush(bubble.Rect);
        Assert.Equal(new Vector2(120, 70), bubble.Rect.Size);
        Assert.Equal("10,10:100x50", Places(bubble));
        text.Get<Text>()!.Text = "一";
        // Still the old height, as a new text waits for the next frame; then one line gives 25 +
        // 20 = 45.
        Assert.Equal(70, bubble.Rect.Size.Y);
        World.RunFrame(.02);
        Assert.Equal(45, bubble.Rect.Size.Y);
    }

    [Fact]
    public void A_growing_child_takes_the_rest_again_and_again()
    {
        var group = Group(new RowLayout(), 200, 100, (50, 20), (30, 20));
        group.Child(1).Add(new LayoutItem { Grow = 1 });
        World.RunFrame(.02);
        Assert.Equal("0,0:50x20 50,0:150x20", Places(group));
        // The child is 150 wide by now. Were that taken for its own wish, it couldn't shrink to
        // the 100 - 50 = 50 that is left.
        group.Rect.SizeDelta = new(100, 100);
        World.RunFrame(.02);
        Assert.Equal("0,0:50x20 50,0:50x20", Places(group));
    }

    [Theory]
    [InlineData("一二", 40, 25)]
    [InlineData("一二三四五六七", 100, 50)]
    public void A_text_is_as_wide_as_its_words_up_to_a_limit(string words, float width, float height)
    {
        var text = Make("text", 10, 10);
        text.Add(new Text { Text = words, Size = 20, Wrap = true });
        // Seven characters would be 140 wide; held at 100 they wrap into two lines.
        text.Add(new SizeFitter { MostWidth = 100 });
        World.RunFrame(.02);
        Assert.Equal(new Vector2(width, height), text.Rect.Size);
    }
}
