
/*
 * Checks VEffectController with steps and groups that Add registers under a name; a test plays
 * them by that name and lets World move the time. NoteStep writes into the shared notes, so one
 * string shows the order across steps. There < and > mark a step that is set to its start or end
 * before a play, + one that runs forward and - one that runs back. Play returns a task that ends
 * or fails with the effect, while failures under PlayNoTask go to the error log.
 */
namespace Keepfall.Game.Tests;

/// <summary>Effects as they run: their order, their tasks and what happens when they are stopped, fail or lose their view.</summary>
public sealed class EffectTests : WorldTest
{
    readonly SceneObject view;
    readonly VEffectController controller;
    readonly List<string> notes = [];

    public EffectTests()
    {
        view = new("view");
        controller = view.Add<VEffectController>();
    }

    string Notes => string.Join(' ', notes);

    /// <summary>
    /// A play first sets its steps from last to first, then runs them in order: &lt;c &lt;b &lt;a
    /// +a +b +c. On the second pass Yoyo runs back without setting anything, Restart sets them all
    /// again, and Onward runs forward from where they are. PlayBack mirrors this, with &gt;a &gt;b
    /// &gt;c and then -c -b -a. With 0 loops nothing is noted, yet the task completes.
    /// </summary>
    [Theory]
    [InlineData(1, LoopKind.Yoyo, false, "<c <b <a +a +b +c")]
    [InlineData(2, LoopKind.Yoyo, false, "<c <b <a +a +b +c -c -b -a")]
    [InlineData(2, LoopKind.Restart, false, "<c <b <a +a +b +c <c <b <a +a +b +c")]
    [InlineData(2, LoopKind.Onward, false, "<c <b <a +a +b +c +a +b +c")]
    [InlineData(1, LoopKind.Yoyo, true, ">a >b >c -c -b -a")]
    [InlineData(2, LoopKind.Yoyo, true, ">a >b >c -c -b -a +a +b +c")]
    [InlineData(0, LoopKind.Yoyo, false, "")]
    public void A_group_plays_its_steps_in_order_as_often_as_it_says(int loops, LoopKind kind, bool back, string expected)
    {
        Add("x", new VEffectGroup { loops = loops, loopType = kind, list = [Step("a"), Step("b", .1f), Step("c")] });
        var task = back ? controller.PlayBack("x") : controller.Play("x");
        World.RunFor(1);
        Assert.Equal((expected, true), (Notes, task.IsCompletedSuccessfully));
    }

    [Fact]
    public void Steps_side_by_side_start_at_once_and_end_with_the_longest()
    {
        Add("x", new VEffectGroup { runType = VEffectGroup.RunType.Parallel, list = [Step("a", 2), Step("b", 1)] });
        var task = controller.Play("x");
        // Both steps have started before any time has passed; they too are taken from last to
        // first.
        Assert.Equal("<b <a +a +b", Notes);
        World.RunFor(1.9);
        Assert.False(task.IsCompleted);
        World.RunFor(.1);
        Assert.True(task.IsCompletedSuccessfully);
    }

    /// <summary>
    /// The last number is the delay plus duration times loops: .5 + 1 × 1 = 1.5. Two loops last 2
    /// seconds and end at 0 again, as the second runs back.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0, 100, 0)]
    [InlineData(1, 1, 0, 100, 1)]
    [InlineData(1, 2, 0, 0, 2)]
    [InlineData(1, 1, .5f, 100, 1.5)]
    public void A_tween_step_lasts_for_its_delay_and_all_its_passes(float duration, int loops, float delay, float end, double lasts)
    {
        view.Transform.LocalPosition = new(5, 7, 9);
        Add("x", new VEffectMoveX { target = view.Transform, endVal = 100, duration = duration, loops = loops, delay = delay });
        var task = controller.Play("x");
        if (lasts > 0)
        {
            // X is at its start already during the delay, and the other axes keep their values.
            // With a duration of 0 the effect is over before Play returns, so no frame is run for
            // it.
            Assert.Equal(new(0, 7, 9), view.Transform.Position);
            // Stops one frame short, so that the next frame alone must complete the task.
            World.RunFor(lasts - .02);
            Assert.False(task.IsCompleted);
            World.RunFrame(.02);
        }
        Assert.Equal((new(end, 7, 9), true), (view.Transform.Position, task.IsCompletedSuccessfully));
    }

    [Fact]
    public void Played_again_an_effect_starts_anew_and_the_earlier_play_ends()
    {
        Add("x", new VEffectGroup { list = [new VEffectLocalMoveX { target = view.Transform, endVal = 10 }, Step("after")] });
        var first = controller.Play("x");
        World.RunFor(.5);
        Assert.Equal(5, view.Transform.LocalPosition.X, .1f);
        var second = controller.Play("x");
        Assert.Equal(0, view.Transform.LocalPosition.X);
        // The play that was replaced ends as completed, not as cancelled or failed, by the next
        // frame.
        World.RunFrame(.02);
        Assert.True(first.IsCompletedSuccessfully);
        World.RunFor(1);
        // Both plays set the step to its start, but only the second gets far enough to run it.
        Assert.Equal((true, "<after <after +after"), (second.IsCompletedSuccessfully, Notes));
    }

    [Fact]
    public void A_stopped_effect_stays_where_it_is_and_runs_back_from_its_end()
    {
        Add("x", new VEffectGroup { loops = -1, list = [new VEffectLocalMoveX { target = view.Transform, endVal = 10 }] });
        var task = controller.Play("x");
        // Passes take a second and alternate in direction, so this is the middle of the third, at
        // 5.
        World.RunFor(2.5);
        controller.StopAll();
        World.RunFor(.5);
        Assert.Equal((5, true), (MathF.Round(view.Transform.LocalPosition.X), task.IsCompletedSuccessfully));
        // Starts from the end value, 10, and not from the 5 where the stop left it.
        controller.PlayBack("x");
        Assert.Equal(10, view.Transform.LocalPosition.X);
    }

    [Fact]
    public void An_effect_ends_quietly_with_its_view()
    {
        var (target, end) = (new SceneObject("target", view), Step("never"));
        Add("x", new VEffectGroup { loops = -1, list = [new VEffectMoveX { target = target.Transform }, end] });
        controller.PlayNoTask("x");
        World.RunFor(.5);
        // Takes target and the waiting step along in the middle of the move; nothing may reach for
        // them later, so the note from the start remains the only one.
        view.Destroy();
        World.RunFor(3);
        Assert.Equal("<never", Notes);
        Assert.Empty(Errors);
    }

    [Fact]
    public void An_endless_group_of_steps_that_take_no_time_lets_the_frames_go_on()
    {
        Add("x", new VEffectGroup { loops = -1, list = [new VEffectActive { targets = [new() { target = new("blinks", view), isActive = true }] }] });
        // Loops without end over a step that takes no time: if passes did not wait for frames,
        // this call would not return.
        var task = controller.Play("x");
        World.RunFrame(.02);
        var shown = view.Child(0).Active;
        World.RunFrame(.02);
        // One more frame brings one more pass, which turns the object's state around.
        Assert.NotEqual(shown, view.Child(0).Active);
        controller.Stop("x");
        World.RunFrame(.02);
        Assert.True(task.IsCompletedSuccessfully);
    }

    [Theory]
    [InlineData(VEffectGroup.RunType.Queue, "<c <b <a +a +b", .1)]
    [InlineData(VEffectGroup.RunType.Parallel, "<c <b <a +a +b +c", .5)]
    public async Task A_failing_step_fails_its_effect(VEffectGroup.RunType kind, string expected, double lasts)
    {
        // In a queue b fails after .06 seconds and c is not run. Side by side c still runs to its
        // end at .5, but the task reports b, which failed first. Neither kind begins its second
        // loop.
        Add("x", new VEffectGroup { runType = kind, loops = 2, list = [Step("a"), Step("b", .06f, fails: true), Step("c", .5f, fails: true)] });
        var task = controller.Play("x");
        World.RunFor(lasts - .04);
        // Looks .04 before the time given: the queue is over at .06, the parallel group still runs
        // at .46.
        Assert.Equal(kind == VEffectGroup.RunType.Queue, task.IsCompleted);
        World.RunFor(.06);
        Assert.Equal(expected, Notes);
        Assert.Equal("failed b", (await Assert.ThrowsAsync<InvalidOperationException>(() => task)).Message);

        // With no task to carry the failure, it is logged, and once only.
        controller.PlayNoTask("x");
        World.RunFor(1);
        Assert.Contains("failed b", Assert.Single(Errors), StringComparison.Ordinal);
    }

    [Fact]
    public async Task Unknown_names_are_errors_and_of_equal_ones_the_first_counts()
    {
        Add("x", Step("first"));
        Add("x", Step("second"));
        controller.PlayNoTask("x");
        // A step played outside a group is not set to its start separately, hence no < before it.
        Assert.Equal("+first", Notes);

        // Names must match in case and blanks. Stop and Play throw to their caller and log
        // nothing; PlayNoTask logs instead of throwing.
        Assert.Throws<KeyNotFoundException>(() => controller.Stop("X"));
        await Assert.ThrowsAsync<KeyNotFoundException>(() => controller.Play("x "));
        Assert.Empty(Errors);
        controller.PlayNoTask("y");
        Assert.Contains("view has no VEffect 'y'", Assert.Single(Errors), StringComparison.Ordinal);
    }

    [Fact]
    public void Routines_can_wait_for_effects_and_log_their_failure()
    {
        Add("x", Step("a", .1f, fails: true));
        controller.StartRoutine(Follow());
        World.RunFor(.2);
        Assert.Equal("+a over", Notes);
        Assert.Contains("failed a", Assert.Single(Errors), StringComparison.Ordinal);

        System.Collections.IEnumerator Follow()
        {
            // The failure ends the wait but not the routine, so over is still noted.
            yield return controller.Play("x");
            notes.Add("over");
        }
    }

    [Fact]
    public void Playing_allocates_next_to_nothing_once_it_was_played()
    {
        var inner = new VEffectGroup { runType = VEffectGroup.RunType.Parallel, list = [Move(.1f), Move(.2f), Move(.3f)] };
        // inner is attached by hand because Add reaches only one level into a group.
        Add("x", new VEffectGroup { loops = 2, list = [view.Add(inner), Move(.1f)] });
        // The compiler's own state machines are objects only in debug builds; otherwise it is nothing at all.
        Assert.InRange(GarbageOf(() =>
        {
            controller.PlayNoTask("x");
            World.RunFor(1);
        }), 0, 1000);

        VEffectBase Move(float seconds) => view.Add(new VEffectLocalMoveX { target = view.Transform, endVal = 10, duration = seconds });
    }

    /// <summary>
    /// Gives each step an object of its own below view, so that it goes when view is destroyed.
    /// </summary>
    NoteStep Step(string name, float seconds = 0, bool fails = false) =>
        new SceneObject(name, view).Add(new NoteStep { notes = notes, seconds = seconds, fails = fails });

    /// <summary>
    /// Attaches a step and a group's direct members to view unless they already have an object.
    /// Names are not checked, which lets a test register the same one twice.
    /// </summary>
    void Add(string name, VEffectBase step)
    {
        if (step.Object is null) view.Add(step);
        foreach (var inner in (step as VEffectGroup)?.list ?? [])
            if (inner.Object is null) view.Add(inner);
        controller.effects.Add(new() { name = name, data = step });
    }
}
