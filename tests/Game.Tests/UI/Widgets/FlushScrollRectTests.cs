/*
 * Pulls a list beyond its ends to make it load more rows. The content holds the rows between two
 * end labels, which carry FSRTemp and are left out of Rows. A second passes in the constructor so
 * that the list is filled and at rest before the first pull.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class FlushScrollRectTests : WidgetPageTest
{
    readonly FlushScrollRect list;

    public FlushScrollRectTests()
    {
        list = Open("pulling").Child("numbers")!.Get<FlushScrollRect>()!;
        World.RunFor(1);
    }

    string[] Rows => [.. list.Content.Object.Children.ToArray().Where(child => child.Get<FSRTemp>() is null).Select(row => row.FindBelow<Label>()!.Text)];

    /// <summary>The label of the lower end.</summary>
    string End => list.Content.Object.Children.ToArray()[^1].Get<FSRTemp>()!.label.Text;

    /// <summary>
    /// The callback runs while the hand still holds the list, which is when the end label tells
    /// what letting go would do. The three seconds after it leave time for loading and settling.
    /// </summary>
    void Pull(float units, Action? before = null)
    {
        Hand.Drag(list.Object, new Vector2(0, units));
        before?.Invoke();
        Hand.Release();
        World.RunFor(3);
    }

    [Fact]
    public void Pulled_far_enough_and_let_go_it_loads_more_rows_at_that_end()
    {
        // 0 is the lower end and 1 the upper one.
        list.VerticalPosition = 0;
        World.RunFor(.1);
        Pull(40, () => Assert.Equal("上拉加载更多", End));
        Assert.Equal(10, Rows.Length);
        Pull(200, () => Assert.Equal("释放加载", End));
        Assert.Equal(("41", "60"), (Rows[0], Rows[^1]));

        list.VerticalPosition = 1;
        World.RunFor(.1);
        // Child 0 is the upper end's label, so this is the first row, 41. Ten rows loaded above it
        // make the same row child 11.
        var top = list.Content.Object.Child(1).Transform.Position.Y;
        Pull(-200);
        Assert.Equal(("31", "60"), (Rows[0], Rows[^1]));
        // What was in view is still there.
        Assert.Equal(top, list.Content.Object.Child(11).Transform.Position.Y, 80f);
    }
}
