/*
 * Runs particles, lines and trails in the test world and checks the quads they build for drawing.
 * The tests add a component to a SceneObject, step time where it matters, and read counts, play
 * states or Quads.Vertices. Four consecutive vertices make a quad in the object's own space, with
 * corners 0 and 3 apart along its width.
 */
using System.Numerics;

namespace Keepfall.Engine.Tests;

public class EffectTests : WorldTest
{
    sealed class Page : Texture
    {
        public override string Name => "page";
        public override int Width => 100;
        public override int Height => 100;
    }

    static readonly Sprite Dot =
        new() { Name = "dot", Texture = new Page(), X = 0, Y = 0, Width = 50, Height = 50, Box = new(-5, -5, 10, 10), Drawn = new(-5, -5, 10, 10) };

    static void Frames(int count)
    {
        for (var i = 0; i < count; i++) World.RunFrame(.02);
    }

    static Vector2 Center(ReadOnlySpan<Vertex> quad) => (quad[0].Position + quad[1].Position + quad[2].Position + quad[3].Position) / 4;

    [Fact]
    public void Particles_fly_grow_fade_and_end_with_all_below_them()
    {
        var top = new SceneObject("effect");
        var one = top.Add(new Particles
        {
            Sprites = [Dot], Burst = 1, Duration = .1f, Life = .4f, Speed = 100, Direction = 0, Spread = 0, Gravity = new(0, -100),
            SizeOverLife = KeyedCurve.Parse("0:1 0.5:2 1:1"), ColorOverLife = Gradient.Parse("0:#ffffff 1:#ffffff00"),
        });
        var many = new SceneObject("below", top).Add(
            new Particles { Sprites = [Dot], Rate = 100, Duration = .5f, Life = .2f, Most = 15, PlayOnEnable = false });
        Frames(1);
        Assert.Equal(1, one.Count);
        Frames(10);
        // The first frame only emits, so after eleven the particle is .2 s old, half its life: x
        // is 100 * .2 = 20, the fall about 100 * .2² / 2 = 2, the 10 wide sprite is doubled and
        // alpha is down to 128.
        var quad = one.Quads.Vertices;
        Assert.Equal(20, Center(quad).X, .01f);
        Assert.InRange(Center(quad).Y, -2.5f, -1.9f);
        Assert.Equal(20, quad[3].Position.X - quad[0].Position.X, .01f);
        Assert.Equal(128u, quad[0].Color >> 24);
        Assert.False(many.Playing);
        Frames(15);
        Assert.False(one.AnyPlaying);

        // Play also starts the child that PlayOnEnable kept still. A rate of 100 and a life of .2
        // s would keep about 20 alive, so Most is what holds the count at 15.
        one.Play();
        Frames(20);
        Assert.Equal(15, many.Count);
        // Without clear only the emitting ends: AnyPlaying stays true until the last particle has
        // lived its .2 s, which eleven frames cover.
        one.Stop();
        Assert.True(one.AnyPlaying);
        Frames(11);
        Assert.False(one.AnyPlaying);
        one.Play();
        Frames(5);
        one.Stop(clear: true);
        Assert.False(one.AnyPlaying);
    }

    [Fact]
    public void A_loop_that_ends_exactly_with_a_frame_bursts_once()
    {
        // The long Life keeps the particles, so Count tells the bursts: one at the start and one
        // at the end of both half-second passes.
        var puffs = new SceneObject("puffs").Add(new Particles { Sprites = [Dot], Burst = 1, Loop = true, Duration = .5f, Life = 10 });
        World.RunFor(1, frame: .25);
        Assert.Equal(3, puffs.Count);
    }

    [Fact]
    public void Particles_in_the_world_stay_behind_and_don_t_touch_the_games_chance()
    {
        // The last check repeats this draw, so it holds only if the generator stood where Seed(1)
        // puts it; nothing may draw before this line.
        var next = Rng.Range(0, 1000);
        Rng.Seed(1);
        var smoke = new SceneObject("smoke").Add(new Particles { Sprites = [Dot], Burst = 1, Loop = true, Life = 5, Space = ParticleSpace.World });
        Frames(1);
        smoke.Transform.LocalPosition = new(100, 0, 0);
        smoke.Transform.LocalScale = new(2);
        Frames(1);
        // The particle stayed at world x 0, which the moved and doubled object sees at (0 - 100) /
        // 2 = -50.
        Assert.Equal(-50, Center(smoke.Quads.Vertices).X, .01f);
        Assert.Equal(next, Rng.Range(0, 1000));
    }

    [Fact]
    public void Particles_stretch_with_their_speed_and_stand_still_while_paused()
    {
        var spark = new SceneObject("spark").Add(new Particles { Sprites = [Dot], Burst = 1, Speed = 100, Direction = 0, Spread = 0, SpeedStretch = .02f });
        Frames(6);
        spark.Pause();
        Frames(100);
        // Only the six frames before the pause count, .1 s of flight. The stretch adds .02 * 100 =
        // 2 widths around the center: 10 * 3 = 30.
        var quad = spark.Quads.Vertices;
        Assert.Equal(10, Center(quad).X, .01f);
        Assert.Equal(30, quad[3].Position.X - quad[0].Position.X, .01f);
        spark.Pause(false);
        Frames(5);
        Assert.Equal(20, Center(spark.Quads.Vertices).X, .01f);
    }

    [Fact]
    public void A_line_keeps_its_width_in_bends_and_repeats_its_picture()
    {
        var line = new SceneObject("line").Add(new Line { Sprite = Dot, Width = 2, Repeat = 4 });
        line.SetPoints([new(0, 0, 0), new(6, 0, 0), new(6, 6, 0)]);
        // The line is cut where the picture repeats, at lengths 4 and 8, and at the bend at 6,
        // which makes four quads. Corner 6 is the inner side of the bend. The second quad shows 2
        // of 4 units, so its u ends at half of the sprite's .5.
        var corners = line.Quads.Vertices;
        Assert.Equal(4 * 4, corners.Length);
        Assert.Equal(new Vector2(0, -1), corners[0].Position);
        Assert.Equal(new Vector2(4, 1), corners[5].Position, (a, b) => (a - b).Length() < 1e-3f);
        Assert.Equal(new Vector2(5, 1), corners[6].Position, (a, b) => (a - b).Length() < 1e-3f);
        Assert.Equal((0, .5f, 0, .25f), (corners[0].Uv.X, corners[3].Uv.X, corners[4].Uv.X, corners[7].Uv.X));
        line.SetPoints([new(1, 1, 0)]);
        Assert.True(line.Quads.Vertices.IsEmpty);
    }

    [Fact]
    public void A_trail_follows_fades_and_forgets_jumps()
    {
        var arrow = new SceneObject("arrow");
        var trail = arrow.Add(new Trail { Seconds = .1f, Step = .5f, Width = 1 });
        for (var i = 0; i < 20; i++)
        {
            arrow.Transform.LocalPosition += new Vector3(1, 0, 0);
            World.RunFrame(.02);
        }
        // At one unit a frame, .1 s reaches five units back, and in the arrow's own space the
        // newest end lies at 0.
        var xs = trail.Quads.Vertices.ToArray().Select(v => v.Position.X).ToArray();
        Assert.InRange(xs.Min(), -5.01f, -4);
        Assert.Equal(0, xs.Max(), .001f);
        arrow.Transform.LocalPosition = new(500, 0, 0);
        trail.Clear();
        Frames(1);
        Assert.True(trail.Quads.Vertices.IsEmpty);
    }
}
