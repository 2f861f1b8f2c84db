/*
 * Checks how routines, iterators run by a component, are resumed over the frames of the world.
 * Counts notes its steps together with the frame number, so a joined string shows both order and
 * timing. A frame lasts .02 seconds here, which turns waits into frame numbers.
 */
using System.Collections;

namespace Keepfall.Engine.Tests;

public class RoutineTests : WorldTest
{
    class Owner : Component;

    readonly List<string> steps = [];
    readonly Owner owner;

    public RoutineTests() => owner = new SceneObject("owner").Add<Owner>();

    IEnumerator Counts(object? wait, int times = 3)
    {
        for (var i = 0; i < times; i++)
        {
            steps.Add($"{i}@{Time.Frame}");
            yield return wait;
        }
        steps.Add($"end@{Time.Frame}");
    }

    [Theory]
    [InlineData(null, "0@0 1@1 2@2 end@3")]
    [InlineData(.05f, "0@0 1@3 2@6 end@9")]
    public void The_body_runs_to_its_first_wait_in_the_call_and_waits_can_be_used_again(float? seconds, string expected)
    {
        owner.StartRoutine(Counts(seconds is { } s ? new WaitSeconds(s) : null));
        Assert.Single(steps);
        World.RunFor(.2);
        Assert.Equal(expected, string.Join(' ', steps));
    }

    [Fact]
    public void Scaled_waits_follow_the_time_scale_and_real_ones_do_not()
    {
        Time.Scale = .5f;
        owner.StartRoutine(Counts(new WaitSeconds(.1f), 1));
        owner.StartRoutine(Counts(new WaitRealSeconds(.1f), 1));
        World.RunFor(.3);
        // At half speed .1 scaled seconds take .2 real ones, 10 frames; the real wait ends after
        // 5.
        Assert.Equal("0@0 0@0 end@5 end@10", string.Join(' ', steps));
    }

    [Fact]
    public void A_routine_waits_for_another_for_an_inner_iterator_and_for_the_end_of_the_frame()
    {
        IEnumerator Outer()
        {
            yield return owner.StartRoutine(Counts(null, 2));
            steps.Add("waited");
            yield return Counts(null, 1);
            steps.Add("inner done");
            yield return WaitEndOfFrame.Instance;
            steps.Add($"drawn@{Time.Frame}");
        }

        owner.StartRoutine(Outer());
        World.RunFor(.2);
        // A finished inner routine lets the outer one go on in the same frame, hence "end@2 waited
        // 0@2". The end of the frame also falls within frame 3.
        Assert.Equal("0@0 1@1 end@2 waited 0@2 end@3 inner done drawn@3", string.Join(' ', steps));
    }

    [Fact]
    public void Switching_the_object_off_ends_its_routines_for_good()
    {
        var routine = owner.StartRoutine(Counts(null, 100));
        owner.Object.Active = false;
        owner.Object.Active = true;
        World.RunFor(.1);
        Assert.False(routine.Running);
        Assert.Single(steps);
        owner.Object.Active = false;
        // Starting on an inactive object throws nothing: it logs an error and returns a routine
        // that is not running.
        Assert.False(owner.StartRoutine(Counts(null)).Running);
        Assert.Single(Errors);
    }

    [Fact]
    public void A_routine_that_throws_ends_alone()
    {
        IEnumerator Bad()
        {
            yield return null;
            throw new InvalidOperationException("broken");
        }

        var bad = owner.StartRoutine(Bad());
        owner.StartRoutine(Counts(null, 2));
        World.RunFor(.1);
        Assert.False(bad.Running);
        // The other routine takes its step in frame 1, the very frame in which the first one
        // throws.
        Assert.Equal("0@0 1@1 end@2", string.Join(' ', steps));
        Assert.Contains("broken", Assert.Single(Errors));
    }

    [Fact]
    public void A_routine_that_stops_itself_runs_no_further()
    {
        Routine? self = null;

        IEnumerator Stops()
        {
            // The body runs inside StartRoutine up to its first wait. Without this one, self would
            // still be null at the call to Stop.
            yield return null;
            self!.Stop();
            // Stop cannot break into a running body, so it goes on to its next wait and is not
            // resumed from there.
            steps.Add("last");
            yield return null;
            steps.Add("never");
        }

        self = owner.StartRoutine(Stops());
        World.RunFor(.1);
        Assert.Equal("last", Assert.Single(steps));
    }
}
