/*
 * Checks the carousel, which moves its items one place per swipe, the turntable, which sets place,
 * size and order of its items by angle, and the counter of frames. NewItems names the items by
 * index, so their order among the children can be read from the names. Nothing moves until World
 * runs frames.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public class TurningTests : WorldTest
{
    static List<UiRect> NewItems(SceneObject parent, int count) =>
        [.. Enumerable.Range(0, count).Select(i => new SceneObject($"{i}", new UiRect(), parent).Rect)];

    static void Swipe(TurnRound carousel, float way)
    {
        carousel.OnPointerDown(new PointerEvent { Position = new(50, 0) });
        carousel.OnPointerUp(new PointerEvent { Position = new(50 + way, 0) });
    }

    [Fact]
    public void A_swipe_brings_every_item_to_its_neighbours_place()
    {
        var carousel = new SceneObject("carousel", new UiRect()).Add<TurnRound>();
        World.RunFrame(.02);
        Assert.Equal(20, carousel.Path.Count);
        Assert.Equal(new(-120, 0), carousel.Path[0]);

        var items = NewItems(carousel.Object, 3);
        (items[0].AnchoredPosition, items[1].AnchoredPosition) = (new(-120, 0), new(120, 0));
        carousel.Load(items);
        // 9 units are too short for a swipe and start no turn; 10 are enough.
        Swipe(carousel, 9);
        Assert.True(carousel.isComplete);
        Swipe(carousel, -10);
        World.RunFor(.1);
        // This swipe comes during the turn and is ignored. Otherwise the first item would end two
        // places on and not at its neighbour's.
        Swipe(carousel, -10);
        World.RunFor(.5);
        Assert.True(carousel.isComplete);
        Assert.Equal([new(120, 0), new(0, -40), new(-120, 0)], items.Select(item => item.AnchoredPosition));
    }

    [Fact]
    public void Items_of_a_turntable_grow_toward_the_front_and_cover_those_behind()
    {
        var table = new SceneObject("table", new UiRect()).Add<TurnRoundTool>();
        // A quarter turn between four items puts item 0 at the back and item 2 at the front. The
        // front one has full size and is the last child, so it covers the others.
        table.mDeltaAngle = MathF.PI / 2;
        table.ItemTransformList = NewItems(table.Object, 4);
        // A copy, so sorting one of the lists wouldn't change the order of the other.
        table.mAssistmItemTransformList = [.. table.ItemTransformList];
        table.SetPosiztionByDistance();
        Assert.Equal("2", table.Object.Child(3).Name);
        Assert.Equal("0", table.Object.Child(0).Name);
        Assert.Equal(1, table.ItemTransformList[2].LocalScale.X, .001f);
        Assert.Equal(-500, table.ItemTransformList[2].AnchoredPosition.Y, .01f);
        // Angles stay within one full turn, so going below zero comes in again from the top.
        Assert.Equal(MathF.Tau - .1f, table.AddToRotateAngle(-.1f), .0001f);

        // The table must keep turning while the game's time stands still.
        Time.Scale = 0;
        var before = table.ItemTransformList[0].AnchoredPosition;
        World.RunFrame(.5);
        Assert.NotEqual(before, table.ItemTransformList[0].AnchoredPosition);
    }

    [Fact]
    public void The_frame_rate_is_told_once_an_interval()
    {
        var fps = new SceneObject("fps", new UiRect()).Add<QelFps>();
        World.RunFor(.9);
        // Nothing is told before the first second is over.
        Assert.Equal("", fps.fpsFormat);
        World.RunFor(.2);
        Assert.Equal("50.00FPS", fps.fpsFormat);
        // At half speed the rate stays 50, because frames are counted against real time.
        Time.Scale = .5f;
        World.RunFor(2.1);
        Assert.Equal("50.00FPS", fps.fpsFormat);
    }
}
