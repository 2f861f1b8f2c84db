/*
 * Measures the cost of a long list: a thousand rows in a masked, scrolling view, with an output
 * that counts quads instead of drawing them. After a warm-up, the test scrolls and checks for
 * allocations, then looks at the middle and at a place set by hand to see that only visible rows
 * reach the output.
 */
using System.Numerics;

namespace Keepfall.Engine.Tests;

public class SteadyFrameTests : UiTest
{
    sealed class Nowhere : IPictureOutput
    {
        public int Quads;

        /// <summary>
        /// Four vertices make a quad; the field keeps the count of the latest draw only.
        /// </summary>
        public void Draw(Camera camera, QuadBuffer quads) => Quads = quads.Vertices.Length / 4;
    }

    [Fact]
    public void A_screen_that_stands_still_or_scrolls_allocates_nothing_and_draws_only_what_is_seen()
    {
        var output = new Nowhere();
        Pictures.Output = output;
        var view = Make("view", 300, 400);
        view.Add<Image>();
        view.Add<RectMask>();
        var content = Make("content", 300, 0, view);
        content.Rect.Pivot = content.Rect.AnchorMin = content.Rect.AnchorMax = new(.5f, 1);
        content.Add(new ColumnLayout { Spacing = 4 });
        content.Add(new SizeFitter { FitWidth = false });
        for (var i = 0; i < 1000; i++)
        {
            var row = Make($"{i}", 300, 60, content);
            row.Add<Image>();
            row.Add<Button>();
            Make("label", 100, 30, row).Add(new Text { Text = $"第{i}行" });
        }
        var scroll = view.Add(new ScrollView { Content = content.Rect, Horizontal = false });
        World.RunFor(.5);
        // Each row takes 60 and a gap of 4, and the last has no gap after it.
        Assert.Equal(64000 - 4, content.Rect.Size.Y);
        // A height of 400 holds 400 / 64 = 6.25 rows, so about seven show.
        Assert.InRange(output.Quads, 7, 12);

        // The first time rows get their pictures; coming back to them costs nothing.
        Assert.Equal(0, GarbageOf(() =>
        {
            scroll.VerticalPosition = 1;
            Hand.Drag(view, new(0, 150));
            Hand.Release();
            World.RunFor(.5);
        }));
        // Still gliding, so the measured frames really were scrolling ones.
        Assert.NotEqual(Vector2.Zero, scroll.Velocity);

        scroll.VerticalPosition = .5f;
        World.RunFrame(.02);
        Assert.InRange(output.Quads, 7, 12);
        // Switched off, the scroll view can't move the content away from the place written next.
        scroll.Enabled = false;
        content.Rect.AnchoredPosition = new(0, 1000);
        World.RunFrame(.02);
        Assert.InRange(output.Quads, 7, 12);
        Pictures.Output = null;
    }
}
