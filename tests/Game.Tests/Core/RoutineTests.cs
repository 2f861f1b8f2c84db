/*
 * Checks the life of routines started with StartQelTask: how long waits last, and what pauses,
 * stops, errors and switched-off owners do to them. Most tests give Notes a list of things to
 * yield, advance the clock with Step and compare the step numbers that were noted on each resume.
 * Times are told in steps of .04 seconds, so a wait of one second is 25 steps.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class RoutineTests : ClockTest
{
    /// <summary>
    /// A wait of zero still takes one step, just like .04. Two seconds take 51 steps and not 50,
    /// because taking the float .04 away again and again leaves a tiny rest after the fiftieth.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(.04, 1)]
    [InlineData(1, 25)]
    [InlineData(2, 51)]
    public void A_wait_lasts_its_steps_to_the_last_rounding(float seconds, int steps)
    {
        List<int> notes = [];
        // The null after the wait resumes one step later, which gives the second note.
        NewOwner().StartQelTask(Notes(notes, QelWaitTime.Wait(seconds), null));
        Step(steps + 1);
        Assert.Equal([steps, steps + 1], notes);
    }

    [Fact]
    public void Waits_of_any_length_count_down_as_if_step_by_step()
    {
        var random = new Random(5);
        for (var i = 0; i < 20_000; i++)
        {
            var step = i % 2 == 0 ? .04f : random.NextSingle() * .1f + .001f;
            // Lengths run from .01 to 100 seconds, spread evenly over the powers of ten. Rounding
            // every fifth to one decimal brings in the plain lengths people write, and zero.
            var seconds = MathF.Pow(10, random.NextSingle() * 4 - 2);
            if (i % 5 == 0) seconds = MathF.Round(seconds, 1);
            var most = i % 3 == 0 ? random.Next(500) : int.MaxValue;
            // The model takes steps only while something above zero would be left. With .1 seconds
            // and steps of .04 it goes to .06 and .02 and stops there after 2 steps, unless most
            // ends it sooner.
            var (left, steps) = (seconds, 0);
            while (steps < most && left - step > 0) (left, steps) = (left - step, steps + 1);
            var counted = seconds;
            // Tuples are evaluated from left to right, so Run has already changed counted when it
            // is read. The rests must be equal to the last bit, with no tolerance.
            Assert.Equal((steps, left), (Countdown.Run(ref counted, step, most), counted));
        }
    }

    [Fact]
    public void A_body_that_ends_at_once_isnt_registered()
    {
        Assert.Null(NewOwner().StartQelTask(Notes([])));
        // StartQelTask runs the body up to its first yield, so an error there is logged during the
        // call and the result is null, as for an empty body.
        Assert.Null(NewOwner().StartQelTask(Fails()));
        Assert.Contains("broken body", Assert.Single(Errors));

        static IEnumerator Fails()
        {
            // The yield below makes this an iterator, so it throws on the first MoveNext and not
            // when Fails() is called. The test of the year is true at run time and only keeps the
            // yield reachable.
            if (DateTime.Now.Year > 0) throw new InvalidOperationException("broken body");
            yield break;
        }
    }

    [Fact]
    public void Errors_end_one_routine_and_no_other()
    {
        List<int> notes = [];
        var owner = NewOwner("Tower");
        owner.StartQelTask(Fails());
        // An enumerator is yielded where a wait or null belongs; this is the one reported together
        // with the name of its owner.
        owner.StartQelTask(Notes([], Notes([])));
        owner.StartQelTask(Notes(notes, null, null));
        QelFixedUpdateManager.OnMyLaterUpdate += () => throw new InvalidOperationException("broken listener");

        Step(2);

        Assert.Equal([1, 2], notes);
        // The first three errors come from the first step, routines in the order of their start
        // and then the listener. The listener stays subscribed after its error and throws again in
        // the second step.
        Assert.Collection(Errors,
            e => Assert.Contains("broken body", e),
            e => Assert.Matches("^好像混进来了奇怪的东西:.*\n .*Tower", e),
            e => Assert.Contains("broken listener", e),
            e => Assert.Contains("broken listener", e));

        static IEnumerator Fails()
        {
            yield return null;
            throw new InvalidOperationException("broken body");
        }
    }

    [Fact]
    public void A_routine_ends_for_good_when_its_owner_is_switched_off()
    {
        List<int> off = [], parentOff = [];
        var owner = NewOwner();
        owner.StartQelTask(Notes(off, QelWaitTime.Wait(1)));
        // The child's own object stays active while its parent is off, and its routine goes on: it
        // is noted at step 25 as if nothing had happened. Only the owner's own switch ends a
        // routine.
        var child = new SceneObject("child", owner.Object).Add<Owner>();
        child.StartQelTask(Notes(parentOff, QelWaitTime.Wait(1)));

        Step(5);
        owner.Object.Active = false;
        // One step must pass while the owner is off, since the clock notices it in a step.
        Step();
        owner.Object.Active = true;
        Step(30);

        Assert.Empty(off);
        Assert.Equal([25], parentOff);
    }

    [Fact]
    public void A_held_wait_keeps_its_time()
    {
        List<int> notes = [];
        var owner = NewOwner();
        owner.StartQelTask(Notes(notes, QelWaitTime.Wait(1)));
        Step(10);
        owner.PauseRoutine = true;
        Step(100);
        owner.PauseRoutine = false;
        Step(20);
        // 10 steps before the pause, 100 held and the remaining 15 make 125.
        Assert.Equal([125], notes);
    }

    [Fact]
    public void Stopping_tells_every_time_and_resumes_no_more()
    {
        List<int> notes = [];
        var owner = NewOwner();
        var routine = owner.StartQelTask(Notes(notes, QelWaitTime.Wait(.2f)))!;
        var stops = 0;
        routine.OnStop += _ => stops++;
        owner.StopQelTask(routine);
        owner.StopQelTask(routine);
        owner.StopQelTask(null);
        Step(10);
        // The routine has left the clock by now, yet stopping it raises OnStop again. With the two
        // stops before that makes three; the null adds none.
        owner.StopQelTask(routine);
        Assert.Equal(3, stops);
        Assert.Empty(notes);
    }

    [Fact]
    public void Stopping_a_routine_of_the_last_fight_leaves_the_new_clock_alone()
    {
        var owner = NewOwner();
        var old = owner.StartQelTask(Notes([], QelWaitTime.Wait(1)));
        Step();
        // From here on a second clock takes the new routines, while old still belongs to the first
        // one.
        var clock = new SceneObject("clock").Add<QelFixedUpdateManager>();
        List<int> notes = [];
        // An array with one null makes the body yield once; a bare null would be taken for the
        // whole params array.
        owner.StartQelTask(Notes([], new object?[1]));
        owner.StartQelTask(Notes(notes, null, null));
        clock.MyFixedUpdate();
        // Both routines of the new clock have been stepped once here. If this stop disturbed its
        // bookkeeping, the second note would be missing.
        owner.StopQelTask(old);
        clock.MyFixedUpdate();
        Assert.Equal(2, notes.Count);
    }

    [Fact]
    public void A_routine_with_a_key_writes_its_states_to_the_fight_log()
    {
        var routine = NewOwner().StartQelTask(Notes([], QelWaitTime.Wait(.1f)), "aim")!;
        // The key is set after the start, so the log begins with the first step: .1 seconds give
        // two steps of waiting and an end in the third.
        routine.debugKey = "unit 7";
        Step(3);
        Assert.Equal(["\n[0](aim)等待协程", "\n[0](aim)等待协程", "\n[0](aim)协程自然终止"], FightLog.logs["unit 7"]);
    }

    [Fact]
    public void Routines_that_wait_every_step_allocate_nothing()
    {
        for (var i = 0; i < 100; i++) NewOwner().StartQelTask(Forever(.04f * (i % 5)));
        // These steps aren't measured, so memory taken once, while the clock settles, doesn't
        // count as garbage.
        Step(200);
        Assert.Equal(0, GarbageOf(() => Step(200)));

        static IEnumerator Forever(float seconds)
        {
            while (true) yield return QelWaitTime.Wait(seconds);
        }
    }
}
