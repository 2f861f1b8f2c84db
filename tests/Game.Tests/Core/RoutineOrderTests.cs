/*
 * Plays one seeded random fight twice, first on the QelFixedUpdateManager clock and then on
 * PlainClock, and compares the two stories line by line. Play gets the ways to step, start and
 * stop as delegates, so both runs follow the same script. The script and the routine bodies draw
 * from one shared generator, so a single routine resumed too early, too late or out of turn shifts
 * the later draws and the stories part.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

/// <summary>
/// Sleeping must not be seen from outside: a random fight runs on the clock and on a plain list that asks every routine
/// in every step, and both must resume the same routines in the same order.
/// </summary>
public class RoutineOrderTests : ClockTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Sleepers_wake_as_if_they_had_been_asked_in_every_step(int seed)
    {
        var clock = Play(seed, Step, (owner, body) => owner.StartQelTask(body), (owner, routine) => owner.StopQelTask(routine));
        World.ClearScene();
        var plain = new PlainClock();
        new SceneObject("clock").Add<QelFixedUpdateManager>();
        // Stopping on the plain clock only sets a flag; the routine leaves the list when Step next
        // reaches it. Body never ends by itself, so Start gives no null here.
        Assert.Equal(Play(seed, _ => plain.Step(), plain.Start, (_, routine) => routine!.needStop = true), clock);
        // The step lines alone make 499, so at least 502 resumed routines must have been noted as
        // well.
        Assert.True(clock.Count > 1000);
    }

    static List<string> Play(int seed, Action<int> step, Func<Owner, IEnumerator, QelRoutine?> start, Action<Owner, QelRoutine?> stop)
    {
        QelFixedUpdateManager.deltaTime = .04f;
        var random = new Random(seed);
        List<string> story = [];
        var owners = Enumerable.Range(0, 12).Select(i => NewOwner($"unit {i}")).ToArray();
        List<QelRoutine?> routines = [];
        for (var i = 0; i < 40; i++) Begin();
        for (var now = 1; now < 500; now++)
        {
            if (random.Next(4) == 0) Meddle();
            foreach (var off in owners)
                if (random.Next(3) == 0) off.Enabled = off.Object.Active = true;
            // A pause and another length of the steps count from the next step on, so they change between steps only.
            if (random.Next(40) == 0) QelFixedUpdateManager.deltaTime = random.Next(1, 5) * .01f;
            if (random.Next(8) == 0) owners[random.Next(owners.Length)].PauseRoutine ^= true;
            story.Add($"step {now}");
            step(1);
        }
        return story;

        void Begin()
        {
            var owner = owners[random.Next(owners.Length)];
            // The count is read before the routine is added, so the id in the story is its index
            // in routines.
            routines.Add(start(owner, Body(routines.Count, owner)));
        }

        IEnumerator Body(int id, Owner owner)
        {
            while (true)
            {
                // One in five yields null, the others wait 0 to 1.475 seconds, in units of .025
                // that mostly don't fit the length of a step.
                yield return random.Next(5) == 0 ? null : QelWaitTime.Wait(random.Next(60) * .025f);
                story.Add($"{id}");
                // Meddling from inside a body changes owners and routines while the clock is in
                // the middle of its step.
                if (random.Next(10) == 0) Meddle();
            }
        }

        void Meddle()
        {
            var owner = owners[random.Next(owners.Length)];
            switch (random.Next(7))
            {
                case 0: owner.Enabled = !owner.Enabled; break;
                case 1: owner.Object.Active = !owner.Object.Active; break;
                // The owner and the routine are drawn apart, so a stop may come from a stranger or
                // hit a routine that has long ended.
                case 2: stop(owner, routines[random.Next(routines.Count)]); break;
                default:
                    Begin();
                    Begin();
                    break;
            }
        }
    }

    sealed class PlainClock
    {
        readonly LinkedList<QelRoutine> routines = new();

        public QelRoutine? Start(Owner owner, IEnumerator body)
        {
            if (!body.MoveNext()) return null;
            return routines.AddLast(new QelRoutine(body, owner)).Value;
        }

        public void Step()
        {
            for (var node = routines.First; node is not null;)
            {
                var routine = node.Value;
                var ends = routine.needStop || !routine.resource!.Enabled || !routine.resource.Object.Active;
                // The pause is tested before WaitResult, so a held routine isn't asked. Whatever
                // is no IRoutineWait, null too, resumes at once.
                if (!ends && !routine.Pause && routine.enumerator.Current is not IRoutineWait { WaitResult: false })
                    ends = !routine.enumerator.MoveNext();
                // Read after MoveNext, so that a routine started by the last body is still reached
                // in this step, and before Remove, which cuts the node's links.
                var next = node.Next;
                if (ends) routines.Remove(node);
                node = next;
            }
        }
    }
}
