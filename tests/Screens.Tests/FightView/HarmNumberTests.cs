/*
 * Checks the damage numbers and words that HarmNumberManager puts over a fight: how long they
 * last, where they stand, how they make room for each other and what they allocate. The
 * constructor builds a canvas and one manager around the "harm-number" template. Tests ask for
 * numbers through Show, move time on with World, and then read the returned scene object.
 */
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

public sealed class HarmNumberTests : ViewTest
{
    readonly SceneObject canvas;
    readonly HarmNumberManager numbers;

    public HarmNumberTests()
    {
        canvas = new("canvas", new UiRect());
        canvas.Add<Canvas>();
        var template = Assets.Load<Template>("ui", "kit", "harm-number").Prototype.Get<HarmNum>()!;
        numbers = new SceneObject("numbers").Add(new HarmNumberManager { template = template });
    }

    /// <summary>
    /// Each number is looked at .05 s before and after its time: with .55 it must be active at .5 s
    /// and gone at .6 s. The next request has another text and may have another color, yet must get
    /// the same object back.
    /// </summary>
    [Theory]
    [InlineData(NumColor.baoji, HarmHitType.None, 1)]
    [InlineData(NumColor.yellow, HarmHitType.None, .55)]
    [InlineData(NumColor.gray, HarmHitType.None, 1.2)]
    [InlineData(NumColor.zhongshang, HarmHitType.None, .9)]
    [InlineData(NumColor.red, HarmHitType.Big, .75)]
    [InlineData(NumColor.red, HarmHitType.Small, .6)]
    public void A_number_lasts_its_time_and_is_used_again(NumColor color, HarmHitType hitType, double seconds)
    {
        var number = Show("48", default, color, hitType);
        World.RunFor(seconds - .05);
        Assert.True(number.Active);
        World.RunFor(.1);
        Assert.False(number.Active);
        Assert.Same(number, Show("7", default));
    }

    [Fact]
    public void A_number_in_the_corner_is_pulled_into_view()
    {
        // Half of 1334 by 750 is 667 by 375, so the expected place is 364 by 213.5, each within 1.
        var place = Show("123456", new(9, 5, 0), NumColor.baoji).Rect.AnchoredPosition;
        Assert.Equal(1334 / 2 - 303, place.X, 1f);
        Assert.Equal(750 / 2 - 111 - 50.5, place.Y, 1f);
    }

    [Fact]
    public void Numbers_in_a_row_go_to_alternate_sides()
    {
        GamePara.hpShow_offset = 1;
        // The query is lazy: ToArray makes the three calls in order, and each sign is read before
        // the next number is shown.
        var sides = Enumerable.Range(0, 3).Select(_ => MathF.Sign(Show("1", default, offset: GamePara.hpShow_offset).Transform.Position.X));
        Assert.Equal([1, -1, 1], sides.ToArray());
    }

    [Fact]
    public void Numbers_and_words_in_one_place_can_be_read()
    {
        var first = Show("48", default);
        World.RunFor(.1);
        var second = Show("52", default);
        World.RunFor(.4);
        Assert.True(second.Transform.Position.Y > first.Transform.Position.Y + .2f);

        var (name, level) = (Show("碎岩", new(0, .95f, 0), NumColor.text), Show("4级", new(0, .55f, 0), NumColor.text));
        World.RunFor(.1);
        Assert.True(name.Active && level.Active);
        // This word is .5 beside the name at the same height and pushes it out, while the level,
        // .4 lower, stays.
        var next = Show("开场锣", new(.5f, .95f, 0), NumColor.text);
        World.RunFor(.1);
        Assert.True(next.Active && level.Active && !name.Active);
    }

    [Fact]
    public void Heroes_hit_effects_and_numbers_allocate_nothing_once_the_pools_are_warm()
    {
        new SceneObject("clock").Add<QelFixedUpdateManager>().MyStart();
        var effects = new SceneObject("effects").Add<EffectManager>();
        var view = Hero().Get<RoleSkeletonLayer>()!;
        view.MyStart();
        Assert.Equal(0, GarbageOf(() =>
        {
            // Frames 0, 10, 20, 30, 40 and 50 each start an effect, a number and an attack, so new
            // ones begin while others may still run.
            for (var frame = 0; frame < 60; frame++)
            {
                if (frame % 10 == 0)
                {
                    effects.CreateEffectNoRet("hit-flash", default, Quaternion.Identity);
                    Show("48", default);
                    view.PerAttack(frame);
                }
                World.RunFrame(1 / 60.0);
            }
        }));
        Assert.Equal("Standby", view.GetCurrentAnim(RoleSkeletonLayer.ArmUpTrack)!.animName);
    }

    /// <summary>
    /// Returns the last child of the canvas, so the manager must put a shown number last, also when
    /// it is a used one.
    /// </summary>
    SceneObject Show(string text, Vector3 at, NumColor color = NumColor.red, HarmHitType hitType = HarmHitType.Small, float offset = 0)
    {
        numbers.ShowNums(text, canvas.Transform, at, color, offset: offset, hitType: hitType);
        return canvas.Children[^1];
    }
}
