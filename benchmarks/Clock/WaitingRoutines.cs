/*
 * Compares two ways to step 1,000 endless waiting routines. The constructor builds the same set
 * twice, once in the clock and once in a linked list, all owned by one unit. Ours and Theirs then
 * each make 100 steps per call, and both sets carry their state on from call to call.
 */
using System.Collections;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>A step of the fight clock with 1,000 routines that wait for 5 to 15 seconds, against a plain list that asks each of them in every step.</summary>
sealed class WaitingRoutines : IComparison
{
    const int Routines = 1000;

    readonly QelFixedUpdateManager clock = new SceneObject("clock").Add<QelFixedUpdateManager>();
    readonly LinkedList<QelRoutine> plain = new();

    public WaitingRoutines()
    {
        var unit = new SceneObject("unit").Transform;
        for (var i = 1; i <= Routines; i++)
        {
            clock.StartTask2(Body(i), unit);
            var body = Body(i);
            // Runs the body to its first yield, so that Current holds a wait. Before that it is
            // null, and Theirs would never advance the routine.
            body.MoveNext();
            plain.AddLast(new QelRoutine(body, unit));
        }
    }

    public double Limit => .3;

    public void Ours()
    {
        for (var i = 0; i < 100; i++) clock.MyFixedUpdate();
    }

    public void Theirs()
    {
        for (var i = 0; i < 100; i++)
        {
            for (var node = plain.First; node is not null; node = node.Next)
            {
                var routine = node.Value;
                if (routine.needStop || !routine.resource!.Enabled || !routine.resource.Object.Active || routine.Pause) continue;
                if (routine.enumerator.Current is IRoutineWait { WaitResult: true }) routine.enumerator.MoveNext();
            }
        }
    }

    /// <summary>
    /// Number 1 waits 5.01 seconds each time, number 1000 waits 15.
    /// </summary>
    static IEnumerator Body(int number)
    {
        while (true) yield return QelWaitTime.Wait(5 + number * 10f / Routines);
    }
}
