/*
 * Moves things with the pointer on one page: an item dropped on a goal, a button kept within
 * limits, and a map that is dragged and zoomed. The Hand presses, moves, releases and turns the
 * wheel, and a test that drags must also release. Some results are read while the button is still
 * down, since letting go changes them.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class DragTests : WidgetPageTest
{
    readonly SceneObject page;

    public DragTests() => page = Open("dragging");

    [Fact]
    public void What_is_dropped_counts_and_goes_back_to_its_place()
    {
        var items = page.Child("items")!;
        var potion = items.Child("potion")!;
        var place = potion.Transform.Position;
        Hand.Press(potion);
        Hand.MoveTo(page.Child("goal")!);
        Hand.MoveTo(page.Child("goal")!);
        // While dragged, the item hangs under another parent, so going back means restoring
        // parent, index and position alike.
        Assert.Same(page.Child("above"), potion.Parent);
        Assert.Equal(page.Child("goal")!.Rect.GetCenterPos().X, potion.Transform.Position.X, .01f);
        Hand.Release();
        World.RunFor(.1);
        Assert.Equal((items, 1, place, "收到 potion"), (potion.Parent, potion.Index, potion.Transform.Position, page.FindBelow<DragSamples>()!.said.Text));
    }

    [Fact]
    public void A_page_may_close_while_something_is_dragged()
    {
        Hand.Press(page.Child("items/potion")!);
        Hand.MoveTo(page.Child("goal")!);
        page.Destroy();
        World.RunFor(.1);
        Hand.Release();
        // The page is gone before the hand lets go. The release must cope with that, and the item
        // that had changed its parent must have gone with the page.
        Assert.Empty(World.FindAll<DragAble>());
    }

    [Fact]
    public void The_wheel_zooms_by_steps()
    {
        List<float> steps = [];
        page.FindBelow<ControlScale>()!.onChangeScale += steps.Add;
        Hand.Turn(page.Child("goal")!, 3);
        Hand.Turn(page.Child("goal")!, -1);
        // Only the direction of the wheel is passed on: 3 notches give 1, not 3.
        Assert.Equal([1, -1], steps);
    }

    [Theory]
    [InlineData(50, 5, 50, 5)]
    [InlineData(500, 300, 128, 15)]
    [InlineData(-500, -300, -128, -15)]
    public void A_button_is_moved_within_its_limits(float right, float up, float x, float y)
    {
        var key = page.Child("room/key")!;
        Hand.Drag(key, new(right, up));
        Hand.Release();
        Assert.True(Vector2.Distance(new(x, y), key.Rect.AnchoredPosition) < .1f);
    }

    [Theory]
    [InlineData(PointerButton.Left)]
    [InlineData(PointerButton.Middle)]
    public void Every_button_drags_the_map_and_the_wheel_zooms_it(PointerButton button)
    {
        var content = page.Child("map/content")!;
        var place = content.Rect.AnchoredPosition;
        Hand.Button = button;
        Hand.Drag(page.Child("map")!, new(-80, 0));
        // Read before the release, so that no run-out is counted. The range is wide because the
        // content need not follow the full 80 units.
        Assert.InRange(place.X - content.Rect.AnchoredPosition.X, 50, 90);
        Hand.Release();
        Hand.Turn(page.Child("map")!, 2);
        // Two notches of the wheel end at a scale of 1.2.
        Assert.Equal(1.2f, content.Transform.LocalScale.X, .001f);
    }
}
