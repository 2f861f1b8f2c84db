/*
 * Checks tweens on a Transform, on loose values, on text and in groups. The constructor makes one
 * box, which most tests move through Place, and Frames steps the world by .02 s, so five frames
 * are half of a .2 s tween. Listen records started, done and over in told, whose order shows how a
 * tween went: one that is stopped skips done. Linear eases keep the values in between easy to work
 * out.
 */
using System.Numerics;

namespace Keepfall.Engine.Tests;

public class TweenTests : WorldTest
{
    readonly SceneObject box;
    readonly List<string> told = [];

    public TweenTests() => box = new("box");

    Transform Place => box.Transform;

    Tween Listen(Tween tween) => tween
        .WhenStarted(() => told.Add("started")).WhenDone(() => told.Add("done")).WhenOver(() => told.Add("over"));

    static void Frames(int count)
    {
        for (var i = 0; i < count; i++) World.RunFrame(.02);
    }

    [Fact]
    public void It_reads_its_start_after_the_delay_and_tells_once_how_it_went()
    {
        // The start is read when the delay ends at .1 s, after x was set to 5. At .2 s it is
        // halfway from 5 to 10, which is 7.5, and y keeps the 1 given to it because LocalX writes
        // only x.
        var tween = Listen(Place.Tween(Prop.LocalX, 10, .2f).With(Ease.Linear).After(.1f));
        Frames(4);
        Place.LocalPosition = new(5, 1, 0);
        Assert.Empty(told);
        Frames(1 + 5);
        Assert.Equal(["started"], told);
        Assert.Equal(new Vector3(7.5f, 1, 0), Place.LocalPosition);
        Frames(5);
        Assert.Equal(["started", "done", "over"], told);
        Assert.Equal(new Vector3(10, 1, 0), Place.LocalPosition);
        Assert.False(tween.Active);
    }

    [Fact]
    public void It_first_moves_in_the_frame_after_the_one_it_was_made_in()
    {
        // The tween is made inside the first frame, so that frame's time doesn't count for it; the
        // second gives .02 / .04 = .5.
        box.Add(new FirstFrame(() => Place.Tween(Prop.LocalX, 1, .04f).With(Ease.Linear)));
        Frames(1);
        Assert.Equal(0, Place.LocalPosition.X);
        Frames(1);
        Assert.Equal(.5f, Place.LocalPosition.X, .001f);
    }

    class FirstFrame(Action action) : Component
    {
        protected override void OnStart() => action();
    }

    [Theory]
    [InlineData(LoopKind.Restart, 3, "0.5 1 0.5 1 0.5 1")]
    [InlineData(LoopKind.Yoyo, 3, "0.5 1 0.5 0 0.5 1")]
    [InlineData(LoopKind.Onward, 3, "0.5 1 1.5 2 2.5 3")]
    public void Passes_follow_each_other(LoopKind kind, int passes, string expected)
    {
        // The frame in which a pass ends already shows the start of the next one: look just before.
        Place.Tween(Prop.LocalX, 1, .2f).With(Ease.Linear).Repeat(passes, kind);
        List<string> seen = [];
        for (var i = 0; i < passes * 2; i++)
        {
            // The shorter first frame shifts the later looks too, so they all fall .0001 s before
            // an edge. The format rounds .9995 to 1.
            World.RunFrame(i == 0 ? .0999 : .1);
            seen.Add(FormattableString.Invariant($"{Place.LocalPosition.X:0.#}"));
        }
        Assert.Equal(expected, string.Join(' ', seen));
    }

    [Fact]
    public void Stopping_leaves_the_value_and_completing_brings_it_to_its_end()
    {
        Listen(Place.Tween(Prop.LocalX, 1, .2f).With(Ease.Linear));
        Frames(5);
        Place.StopTweens();
        Frames(5);
        Assert.Equal(.5f, Place.LocalPosition.X, .001f);
        Assert.Equal(["started", "over"], told);

        told.Clear();
        Listen(Place.Tween(Prop.LocalY, 3, 1).Repeat());
        // Completing a repeating tween works too, and a punch has its end where it began, so the
        // scale returns to exactly 1.
        Place.Punch(Prop.Scale, new Vector3(.2f), 2, 1, .2f).Repeat();
        Frames(10);
        Assert.NotEqual(Vector3.One, Place.LocalScale);
        Place.StopTweens(complete: true);
        Assert.Equal(3, Place.LocalPosition.Y);
        Assert.Equal(Vector3.One, Place.LocalScale);
        Assert.Equal(["started", "done", "over"], told);
    }

    [Fact]
    public void Stopping_by_target_spares_other_components_and_what_notices_start()
    {
        var value = 0f;
        Tween next = default;
        // The notice starts a tween on the same target while StopTweens is still at work; that new
        // one must not be stopped with the old.
        Place.Tween(Prop.LocalX, 1, .1f).WhenOver(() => next = Place.Tween(Prop.LocalX, 2, .1f));
        // A child's Transform is another target, and a tween on a value has none, so neither is
        // touched.
        var other = new SceneObject("other", box).Transform.Tween(Prop.LocalX, 1, .1f);
        var loose = Tween.Value(() => value, v => value = v, 1, .1f);
        Place.StopTweens();
        Assert.True(next.Active && other.Active && loose.Active);
        Frames(6);
        // The .12 s since then cover both .1 s tweens, the one the notice started and the one on
        // the value.
        Assert.Equal((2, 1), (Place.LocalPosition.X, value));
    }

    [Fact]
    public void A_destroyed_target_ends_its_tweens_without_a_word()
    {
        Listen(Place.Tween(Prop.LocalX, 1, .2f));
        // The group ends with its member's target even though it repeats and its call has no
        // target.
        var group = Listen(Tween.InOrder(Place.Tween(Prop.LocalY, 1, .2f), Tween.Call(() => told.Add("called"))).Repeat());
        Frames(3);
        told.Clear();
        box.DestroyNow();
        Frames(20);
        Assert.Empty(told);
        Assert.Empty(Errors);
        Assert.False(group.Active);
    }

    [Fact]
    public void Turns_go_the_shorter_way_by_full_angles_or_on_top()
    {
        // From 350 to 10 the short way leads through 0, which is where half the time must find it.
        Place.LocalAngles = new(0, 0, 350);
        Place.Tween(Prop.LocalRotation, Angles.FromEuler(new(0, 0, 10)), .2f).With(Ease.Linear);
        Frames(5);
        Assert.Equal(0, Angles.Shortest(0, Place.LocalAngles.Z), .01f);
        // Five frames finish the tween and one is spare, so it can't write over the angles set
        // next.
        Frames(6);
        Place.LocalAngles = new(0, 0, -20);
        Place.Tween(Prop.Angle, 0, .2f).With(Ease.Linear);
        Frames(5);
        Assert.Equal(-10, Prop.Angle.Get(Place), .01f);
        Frames(6);
        Place.LocalAngles = default;
        // Angles are blended as numbers, so 360 is a full turn here and not the standing still a
        // rotation would make of it.
        Place.Tween(Prop.LocalAngles, new(0, 0, 360), .2f).With(Ease.Linear);
        Frames(5);
        Assert.Equal(180, Place.LocalAngles.Z, .01f);
        Frames(6);
        // Turns add up: half of 360 plus the finished 90 is 270.
        Place.TweenTurn(new(0, 0, 360), .2f).With(Ease.Linear);
        Place.TweenTurn(new(0, 0, 90), .1f).With(Ease.Linear);
        Frames(5);
        Assert.Equal(270, Place.LocalAngles.Z, .01f);
    }

    [Fact]
    public void Additive_moves_add_up()
    {
        // Additive tweens share a property by adding their own changes. The second goes up 4 and
        // back in .2 s and leaves nothing, while the z set from outside in between is kept.
        Place.TweenBy(Prop.LocalPosition, new(2, 0, 0), .2f).Additive();
        Place.TweenBy(Prop.LocalPosition, new(0, 4, 0), .1f).Additive().Repeat(2, LoopKind.Yoyo);
        Frames(3);
        Place.LocalPosition += new Vector3(0, 0, 1);
        Frames(8);
        Assert.True((new Vector3(2, 0, 1) - Place.LocalPosition).Length() < 1e-5f, $"{Place.LocalPosition}");
    }

    [Fact]
    public void Groups_play_in_order_and_together_and_repeat()
    {
        // A pass takes .3 s: .1 for the first move, .1 for the pair and .1 of waiting. The call
        // takes no time.
        var group = Listen(Tween.InOrder(
            Place.TweenBy(Prop.LocalX, 1, .1f).With(Ease.Linear),
            Tween.Call(() => told.Add("half")),
            Tween.Together(
                Place.TweenBy(Prop.LocalX, 1, .1f).With(Ease.Linear),
                Place.Tween(Prop.LocalY, 5, .04f).After(.04f)),
            Tween.Wait(.1f))).Repeat(2);
        // At .14 s the second move is .4 done, and y has just used up its own delay of .04 s.
        Frames(7);
        Assert.Equal(1.4f, Place.LocalPosition.X, .001f);
        Assert.Equal(0, Place.LocalPosition.Y);
        Frames(2);
        Assert.Equal(5, Place.LocalPosition.Y);
        group.Pause();
        Frames(20);
        group.Pause(false);
        // Without the paused frames this is .32 s, .02 s into the second pass: x and y have gone
        // back to where the group began, and x is at .2 again.
        Frames(7);
        Assert.Equal(.2f, Place.LocalPosition.X, .001f);
        Assert.Equal(0, Place.LocalPosition.Y);
        Frames(14);
        Assert.Equal(new Vector3(2, 5, 0), Place.LocalPosition);
        Assert.Equal(["started", "half", "half", "done", "over"], told);
    }

    [Fact]
    public void A_group_plays_backwards_too()
    {
        Tween.InOrder(Place.Tween(Prop.LocalX, 1, .1f).With(Ease.Linear), Place.Tween(Prop.LocalY, 1, .1f).With(Ease.Linear)).Repeat(-1, LoopKind.Yoyo);
        // The times are .16, .26, .36 and .44 s. A pass takes .2 s, so the second runs back from y
        // to x, and at .44 s the third is .04 s into x again.
        foreach (var (frames, x, y) in new[] { (8, 1f, .6f), (5, 1, .4f), (5, .4f, 0), (4, .4f, 0) })
        {
            Frames(frames);
            Assert.Equal(x, Place.LocalPosition.X, .001f);
            Assert.Equal(y, Place.LocalPosition.Y, .001f);
        }
    }

    [Fact]
    public void Texts_are_typed_over_the_old_one_with_their_tags_whole()
    {
        var text = "abcdef";
        List<string> seen = [];
        // Three visible characters in .06 s make one a frame. The closing tag is written before
        // its turn so the markup stays balanced, the old text shows behind it, and its rest goes
        // at the end.
        Tween.Text(() => text, t => text = t, "<b>你好</b>!", .06f).WhenMoved(() => seen.Add(text));
        Frames(3);
        Assert.Equal(["<b>你</b>bcdef", "<b>你好</b>cdef", "<b>你好</b>!"], seen);
    }

    [Fact]
    public void Every_ease_starts_at_0_and_ends_at_1()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0), 1e-3f);
            Assert.Equal(1, ease.At(1), 1e-3f);
        }
        // QuadOut at half is 1 - .5² = .75, and QuadInOut at a quarter is 2 * .25² = .125.
        Assert.Equal(.75f, Ease.QuadOut.At(.5f));
        Assert.Equal(.125f, Ease.QuadInOut.At(.25f));
        Assert.True(Ease.BackOut.At(.6f) > 1 && Ease.ElasticOut.At(.1f) > 1);
        // These numbers are part of what is kept: inserting or reordering members of Ease shifts
        // them and fails here.
        Assert.Equal((1, 6, 28, 32, 37), ((int)Ease.Linear, (int)Ease.QuadOut, (int)Ease.BackInOut, (int)Ease.Flash, (int)Ease.Curve));
    }

    [Fact]
    public void A_throwing_notice_is_logged_and_the_tween_goes_on_while_a_throwing_setter_ends_it()
    {
        Place.Tween(Prop.LocalX, 1, .1f).WhenStarted(() => throw new InvalidOperationException("no good"));
        var broken = Tween.Value(() => 0f, _ => throw new InvalidOperationException("broken"), 1, 1);
        Frames(6);
        Assert.Equal(1, Place.LocalPosition.X);
        Assert.False(broken.Active);
        // One error for the notice and one for the setter, although six frames ran: the setter's
        // tween ended with its first throw.
        Assert.Equal(2, Errors.Count);
        Assert.StartsWith("box (Transform): ", Errors[0]);
    }

    [Fact]
    public void Thousands_run_without_allocating()
    {
        // The first round fills the pools.
        Assert.Equal(0, GarbageOf(() =>
        {
            // The last tween is over at .06 + .3 = .36 s and twenty frames run for .4, so all are
            // finished and can be used again in the next round.
            for (var i = 0; i < 3000; i++) Place.Tween(Prop.LocalY, i, .3f).With(Ease.BackOut).After(i % 7 * .01f);
            Frames(20);
        }));
    }
}
