/*
 * Checks a carousel of overlapping cards, a list that reuses its items, a label and a lamp that
 * change over time, and screens registered by key. The first tests share the page opened in the
 * constructor; the last one builds its own objects. Changes of order are read at once, while
 * positions, sizes and removals are read after the World has run.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>The carousel, the list that runs in any direction, and what moves by itself.</summary>
public sealed class CarouselTests : WidgetPageTest
{
    readonly SceneObject page;

    public CarouselTests() => page = Open("turning");

    /// <summary>The cards from the back to the front, so the one in front is last.</summary>
    string Cards => string.Concat(page.Child("cards")!.Children.ToArray().Select(card => card.Name));

    [Fact]
    public void Cards_turn_with_swipes_and_buttons()
    {
        var cards = page.Child("cards")!;
        Assert.Equal("3", Cards[^1..]);
        Hand.Drag(cards, new(-60, 0));
        Hand.Release();
        // The order changes as soon as the hand lets go; only the movement to the new places takes
        // time.
        Assert.Equal("4", Cards[^1..]);
        World.RunFor(.5);
        Assert.Equal((Vector3.One, new(.7f)), (cards.Child("4")!.Transform.LocalScale, cards.Child("3")!.Transform.LocalScale));
        Assert.Equal(new Vector2(0, -34), cards.Child("4")!.Transform.LocalPosition.XY(), (a, b) => Vector2.Distance(a, b) < .01f);
        Click(page, "right");
        Click(page, "right");
        Assert.Equal("2", Cards[^1..]);
        cards.ClearChildren();
        var carousel = cards.Get<ZTurnAroudTool>()!;
        carousel.Load();
        // Without cards, loading and turning must simply not throw, so nothing is asserted after
        // it.
        carousel.OnLeftBtnClick();
    }

    [Theory]
    [InlineData(CustomAutoGroup.OperationType.X轴正, 12, 1, 0)]
    [InlineData(CustomAutoGroup.OperationType.X轴负, 12, -1, 0)]
    [InlineData(CustomAutoGroup.OperationType.Y轴正, 0, 0, 1)]
    [InlineData(CustomAutoGroup.OperationType.Y轴负, 39, 0, -1)]
    public void A_list_opens_at_any_record_and_runs_in_any_direction(CustomAutoGroup.OperationType direction, int start, float x, float y)
    {
        var list = page.Child("records")!.Get<CustomAutoGroup>()!;
        var records = Keepfall.Game.SampleRecord.Things(40).ToArray();
        list.operationType = direction;
        list.OpneGroup(records, start);
        World.RunFor(.1);
        // Of the 40 records only those near the view have an active item.
        Assert.True(list.Content.Object.Children.ToArray().Count(item => item.Active) < 12);
        var item = list.GetItem(records[start])!.ShowItem!.ShowTrans;
        // The starting record must lie inside the view, also when it is the last one, number 39.
        Assert.True(list.Object.Rect.Area.Contains(list.Transform.PointFromWorld(item.Position).XY()));
        // GetItem knows the rectangles of records 0 and 1 even when the list opens at 39. Their
        // difference, brought to length 1, is the direction in which the list runs.
        Assert.Equal(new Vector2(x, y), Vector2.Normalize(list.GetItem(records[1])!.Rect.Min - list.GetItem(records[0])!.Rect.Min));

        list.OpneGroup([]);
        World.RunFrame(.02);
        // Counted after a frame, once the old items are gone.
        Assert.Equal(0, list.Content.Object.ChildCount);
    }

    [Fact]
    public void Dots_run_while_it_connects()
    {
        var label = page.Child("connecting")!.Get<Label>()!;
        var seen = new HashSet<string>();
        // Five looks half a second apart go into a set, so it doesn't matter which text comes
        // first or how often one is seen.
        for (var i = 0; i < 5; i++)
        {
            World.RunFor(.5);
            seen.Add(label.Text);
        }
        Assert.Equal(["连接服务器中.", "连接服务器中..", "连接服务器中..."], seen.Order());
        Assert.InRange(Prop.Alpha.Get(page.Child("lamp")!.Get<Image>()!), .62f, 1);
    }

    [Fact]
    public void A_new_screen_of_a_key_takes_the_place_of_the_old_one()
    {
        var (old, other) = (new SceneObject("old").Add(new CustomWidget { CustomKey = "a" }), new SceneObject("new").Add(new CustomWidget { CustomKey = "a" }));
        World.RunFrame(.02);
        // Making the second widget with the key removes the first, and the key then leads to the
        // new one.
        Assert.Equal((false, other), (old.IsLive(), CustomWidget.GetCustomWidget("a")));
    }
}
