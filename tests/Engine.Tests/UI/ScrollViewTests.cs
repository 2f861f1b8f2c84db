/*
 * Drives a vertical ScrollView with a simulated hand, wheel and direct writes, and reads the
 * result from the content's anchored Y. The view is 200 high and the content 1000, both pinned at
 * the top, so Y runs from 0 at the top to 800 at the end. The constructor builds this scene for
 * each test and counts Moved events in a field.
 */
using System.Numerics;

namespace Keepfall.Engine.Tests;

public class ScrollViewTests : UiTest
{
    readonly ScrollView view;
    int moves;

    public ScrollViewTests()
    {
        var frame = Make("view", 200, 200);
        frame.Add<Image>();
        var content = Make("content", 200, 1000, frame);
        (content.Rect.AnchorMin, content.Rect.AnchorMax, content.Rect.Pivot) = (new(.5f, 1), new(.5f, 1), new(.5f, 1));
        view = frame.Add(new ScrollView { Content = content.Rect, Horizontal = false });
        // The first layout happens before the counter is attached, so moves starts at 0 and tells
        // only what a test causes.
        World.RunFrame(.02);
        view.Moved += _ => moves++;
    }

    float Y => view.Content.AnchoredPosition.Y;

    [Fact]
    public void A_flick_glides_on_and_comes_to_rest()
    {
        Hand.Drag(view.Object, new(30, 100), .1f);
        Assert.Equal(100, Y, .5f);
        Assert.Equal(0, view.Content.AnchoredPosition.X);
        Hand.Release();
        Assert.True(view.Velocity.Y > 200);
        World.RunFor(8);
        Assert.Equal(Vector2.Zero, view.Velocity);
        // The upper limit stays below 800, so it was the slowing down that stopped the glide and
        // not the end of the content.
        Assert.InRange(Y, 150, 790);
        var (rest, seen) = (Y, moves);
        World.RunFor(1);
        Assert.Equal(rest, Y);
        Assert.Equal(seen, moves);
    }

    [Fact]
    public void Beyond_its_end_it_follows_less_and_springs_back()
    {
        Hand.Drag(view.Object, new(0, -190));
        // Pulled 190 past the top, the content follows by 30 to 100 only.
        Assert.InRange(Y, -100, -30);
        Hand.Release();
        World.RunFor(1.5);
        Assert.Equal(0, Y, .001f);
        Assert.Equal(Vector2.Zero, view.Velocity);

        view.Movement = ScrollMovement.Clamped;
        Hand.Drag(view.Object, new(0, -90));
        Assert.Equal(0, Y, .001f);
        Hand.Release();

        view.Movement = ScrollMovement.Unrestricted;
        // Unrestricted leaves the content out of range; going back to Elastic must fetch it
        // without another touch.
        view.Content.AnchoredPosition = new(0, -300);
        World.RunFor(1);
        Assert.Equal(-300, Y);
        view.Movement = ScrollMovement.Elastic;
        World.RunFor(1.5);
        Assert.Equal(0, Y, .001f);
    }

    [Fact]
    public void Moves_made_by_code_are_told_and_places_read_back()
    {
        Assert.Equal(1, view.VerticalPosition);
        // Position 1 is the top and 0 the end, so .25 means (1 - .25) * 800 = 600.
        view.VerticalPosition = .25f;
        Assert.Equal(600, Y, .01f);
        World.RunFrame(.02);
        Assert.Equal(1, moves);
        // Content shorter than the view has nowhere to scroll, so it returns to 0 and tells of it.
        view.Content.SizeDelta = new(200, 100);
        World.RunFor(1);
        Assert.Equal(0, Y, .01f);
        Assert.True(moves > 1);
    }

    [Fact]
    public void The_wheel_scrolls_up_to_the_end()
    {
        Hand.Turn(view.Object, -1);
        World.RunFor(1);
        Assert.Equal(view.WheelStep, Y, .1f);
        for (var i = 0; i < 20; i++) Hand.Turn(view.Object, -1);
        World.RunFor(1);
        Assert.Equal(800, Y, .1f);
    }
}
