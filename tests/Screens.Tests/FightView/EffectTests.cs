/*
 * Tests fight effects without a fight: an EffectManager on a bare object creates them, and the
 * test clock plays them. The tests cover pooling, caps, device levels, the timing of end events,
 * lightning lines and destroy animations, and finally the build check that finds names of missing
 * assets. Show is the short way to create an effect at a place. Some tests change static limits,
 * which Dispose puts back.
 */
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

public sealed class EffectTests : ViewTest
{
    readonly EffectManager effects;

    public EffectTests() => effects = new SceneObject("effects").Add<EffectManager>();

    /// <summary>
    /// The cap rate and the device level are static and would otherwise carry over into later
    /// tests.
    /// </summary>
    public override void Dispose()
    {
        EffectManager.MAX_NO_RET_EFF_COUNT_RATE = 1;
        DeviceHelper.SetDeviceLevel((int)DeviceLevel.Unknow);
        base.Dispose();
    }

    [Fact]
    public void Every_effect_comes_back_to_the_pool_by_itself_or_when_stopped()
    {
        foreach (var name in Assets.Opened.Single(bundle => bundle.Name == "feffects").Names("effects"))
        {
            var effect = Show(name)!;
            World.RunFor(1.4);
            // Hold gives a handle whose Value may be null by now, so an effect that has ended is
            // not stopped; one that is still running gets 1.2 seconds to finish.
            effect.Hold().Value?.MyStop();
            World.RunFor(1.2);
            Assert.False(effect.Object.Active, name);
            // Getting the same object again shows that it went back to the pool and wasn't
            // replaced by a new one.
            Assert.Same(effect, Show(name));
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_missing_skin_variant_falls_back_and_a_missing_effect_is_logged_once()
    {
        Assert.Equal("spark", effects.CreateEffect("spark", default, Quaternion.Identity, suffix: "_gilded")!.Name);
        Assert.Null(Show("nonsense"));
        Assert.Null(Show("nonsense"));
        // A single warning for the whole test: the second request for the missing effect is
        // silent, and so is the fallback from the skin variant.
        Assert.Contains("nonsense", Assert.Single(Warnings));
    }

    [Fact]
    public void Fire_and_forget_effects_are_capped_and_those_on_hidden_units_do_not_count()
    {
        EffectManager.MAX_NO_RET_EFF_COUNT_RATE = .5f;
        var unit = new SceneObject("unit");
        // At half the rate, 25 of the 40 requests get through; the others are dropped without an
        // error.
        for (var i = 0; i < 40; i++) effects.CreateEffectNoRet("spark", default, Quaternion.Identity, unit.Transform);
        Assert.Equal(25, unit.ChildCount);
        unit.Active = false;
        // The 25 effects still exist as children, but hiding their unit takes them out of the
        // count and makes room for others.
        Assert.Equal(0, effects.nowNoRetEffCount);
    }

    [Fact]
    public void An_effect_over_its_limit_plays_unseen_and_still_ends()
    {
        // The limit depends on distance: near is .05 from the first and gets hidden, while far,
        // several units away, is shown.
        var (first, near, far) = (Show("explosion")!, Show("explosion", new(.05f, 0, 0))!, Show("explosion", new(5, 3, 0))!);
        Assert.Equal([Layers.Default, Layers.Hidden, Layers.Default], new[] { first, near, far }.Select(effect => effect.Object.Child(0).Layer));
        World.RunFor(.2);
        // The hidden effect must keep running and end normally, since code may wait for its end.
        // Once the earlier ones are over, a new one at the same place is visible again.
        Assert.True(near.effectActive);
        World.RunFor(2);
        Assert.False(near.effectActive);
        Assert.True(Show("explosion")!.Get<EffectLimit>()!.show);
    }

    [Theory]
    [InlineData(DeviceLevel.Hight, 4)]
    [InlineData(DeviceLevel.Middle, 3)]
    [InlineData(DeviceLevel.Low, 2)]
    public void Weak_devices_get_fewer_parts(DeviceLevel level, int parts)
    {
        // Has to come before the effect is created, as the parts are counted right after that.
        DeviceHelper.SetDeviceLevel((int)level);
        Assert.Equal(parts, Show("explosion")!.Object.ChildCount);
    }

    [Theory]
    [InlineData("forwards", .5)]
    [InlineData("backwards", .5)]
    [InlineData("hold and revert", 1.5)]
    [InlineData("loop", 1.7)]
    [InlineData("frames", .75)]
    public void Each_kind_raises_its_end_event_once_at_its_time(string kind, double endsAt)
    {
        // The end times add up as follows: jump takes .5 in either direction. "hold and revert"
        // waits for the stop at 1 and plays .5 back, giving 1.5. "loop" leaves at 1 and needs .7
        // for its end animation. "frames" shows 5 pictures at 10 per second after a delay of .25,
        // giving .75.
        var home = new SceneObject("effect");
        AddRig(home);
        var picture = home.Add<SpriteVisual>().Sprite = Assets.Load<Sprite>("_particaltexture", "effects", "spark");
        var effect = home.Add<FightEffect>(kind switch
        {
            "loop" => new SkeletonLoopEffect { startAnimName = "jump", loopAnimName = "fly", endAnimName = "Skill2" },
            "frames" => new SpriteEffect { sprites = [picture, picture, picture, picture, picture], fps = 10, loop = false, startDelay = .25f },
            _ => new SkeletonEffect { animationName = "jump", endRevertAnim = kind == "hold and revert" },
        });
        List<float> ends = [];
        effect.OnMyDestroy += _ => ends.Add(Time.Now);
        if (kind == "backwards") effect.MyStartInverted();
        else effect.MyStart();
        World.RunFor(1);
        // Matters for the kinds that last until stopped. For the others, which have ended by now,
        // it must not raise the event a second time.
        effect.Hold().Value?.MyStop();
        World.RunFor(2);
        Assert.Equal(endsAt, Assert.Single(ends), .05);
    }

    [Fact]
    public void Lightning_keeps_its_ends_and_its_limit_and_goes_out_at_once()
    {
        var (home, from, to) = (new SceneObject("link"), new SceneObject("from").Transform, new SceneObject("to").Transform);
        // The template is inactive and lies outside home, so the searches below home find only the
        // lines made from it.
        var template = new SceneObject("line", new Transform(), active: false).Add<Line>();
        home.Add(new LightingDiffuseLine { LRTemplate = template, startTrans = from, targetTrans = to, maxCreateTime = .01f, maxLineCount = 3 });
        World.RunFor(.5);
        to.Position = new(4, 2, 0);
        // The target has moved, so the lines must reach its new place, not the one where they were
        // first drawn.
        World.RunFor(.05);
        var lines = home.FindAllBelow<Line>();
        Assert.Equal(3, lines.Count);
        Assert.All(lines, line => Assert.Equal((11, from.Position, to.Position), (line.Points.Count, line.Points[0], line.Points[^1])));
        // No time passes between switching off and on, so the lines must vanish at once and not on
        // a later frame.
        home.Active = false;
        home.Active = true;
        Assert.Empty(home.FindAllBelow<Line>());
    }

    [Fact]
    public void A_destroy_animation_runs_once_for_each_life()
    {
        var anim = new SceneObject("part").Add(new NFEmptyDestoryAnim { waitTime = .5f });
        var runs = 0;
        anim.DestroyEvent += () => runs++;
        for (var life = 1; life <= 2; life++)
        {
            // Init starts a new life, in which Destroy works again. The second Destroy within a
            // life must neither restart the wait nor raise the event twice.
            anim.Init();
            anim.Destroy(null);
            anim.Destroy(null);
            Assert.Equal(NFDestoryAnim.DestroyState.Destorying, anim.State);
            World.RunFor(.6);
            Assert.Equal((life, NFDestoryAnim.DestroyState.Over), (runs, anim.State));
        }
    }

    /// <summary>
    /// The effects folder is created empty, so an effect name is known only if the table itself
    /// defines it, as "kept" does under collecters. In "hit,nothing" the names are checked one by
    /// one, and just the unknown one is reported.
    /// </summary>
    [Theory]
    [InlineData("""{"effects": {"Hit": {"default": "nothing"}}}""", "there is no effect nothing")]
    [InlineData("""{"sounds": {"Stop": {"default": "hit,nothing"}}}""", "there is no sound nothing")]
    [InlineData("""[{"id": 1, "starteffect": "nothing"}]""", "there is no effect nothing")]
    [InlineData("""[{"id": 1, "action": "nothing"}]""", "unit.json(1): error: action: heroes have no animation nothing, only")]
    [InlineData("""[{"id": 1, "action": "Skill1"}]""", null)]
    [InlineData("""{"actions": {"1": {"params": {"effectTemplateName": "nothing"}}}}""", "there is no effect nothing")]
    [InlineData("""{"actions": {"1": {"params": {"effectTemplateName": "kept"}}}, "collecters": {"kept": {"name": "kept"}}}""", null)]
    public void The_content_build_names_missing_effects_sounds_and_animations(string json, string? error)
    {
        var root = Directory.CreateTempSubdirectory("keepfall-");
        root.CreateSubdirectory("feffects/effects");
        File.WriteAllText(Path.Combine(root.CreateSubdirectory("tables").FullName, "unit.json"), json);
        var errors = ContentBuilder.FightAssetNames.Check(root.FullName);
        // Removed before the assertions, so a failing case leaves no folder behind.
        root.Delete(recursive: true);
        if (error is null) Assert.Empty(errors);
        else Assert.Contains(error, Assert.Single(errors).ToString());
    }

    FightEffect? Show(string name, Vector3 at = default) => effects.CreateEffect(name, at, Quaternion.Identity);
}
