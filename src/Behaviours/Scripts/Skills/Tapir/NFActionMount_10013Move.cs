/*
 * Two frame routines share moveQueue: MyTask records the creator's position whenever it has
 * changed, and MyMoveTask takes the positions out in order and moves this object to each. Begin
 * empties the queue, and NextTask holds both back until the creator is set. While he stands still
 * nothing is queued, so the follower stops short of him.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Trails the unit's "创建者" along his own path, a fixed number of recorded positions behind.</summary>
[Needs(Creator)]
public sealed class NFActionMount_10013Move : UnitScript
{
    const string Creator = "创建者";
    const int Lag = 21;

    /// <summary>World units. A longer move takes several frames, one for each such length.</summary>
    const float Stride = .3f;

    readonly Queue<Vector3> moveQueue = [];

    protected override void Begin()
    {
        moveQueue.Clear();
        RunFrames(NextTask());
    }

    IEnumerator NextTask()
    {
        do yield return null;
        while (Need<NFUnitInfo>(Creator) is null);
        RunFrames(MyTask(Need<NFUnitInfo>(Creator)!));
        RunFrames(MyMoveTask());
    }

    IEnumerator MyTask(NFUnitInfo creator)
    {
        yield return null;
        Vector3? last = null;
        while (creator.unit.Live() is { Transform.Position: var position })
        {
            if (last is { } before && Vector3.Distance(position, before) > 1e-5f) moveQueue.Enqueue(position);
            last = position;
            yield return null;
        }
    }

    IEnumerator MyMoveTask()
    {
        // Null equals no sign, so the first move starts an animation; after that only a change of
        // direction does.
        int? heading = null;
        while (true)
        {
            yield return null;
            // With 21 positions waiting one is taken, and the 20 that stay keep the distance.
            if (moveQueue.Count < Lag) continue;
            var target = moveQueue.Dequeue();
            var sign = MathF.Sign(target.X - Transform.Position.X);
            if (sign != heading) unit.PlayAnim(sign switch { 0 => "Standby", > 0 => "Forward", _ => "Back off" }, default, isLoop: true, isStop: false, 1);
            heading = sign;

            var distance = Vector3.Distance(Transform.Position, target);
            // A distance of 1 gives 1 / .3, cut to 3 frames; up to one stride it is 0, and the
            // loop is skipped.
            var frames = distance <= Stride ? 0 : (int)(distance / Stride);
            for (var i = 1; i <= frames; i++)
            {
                // Each step covers i / frames of what is left. Over 3 frames a distance of 9 is
                // covered in steps of 3, 4 and 2.
                Transform.Position += (target - Transform.Position) * i / frames;
                yield return null;
            }
            // Makes the short moves, and clears rounding errors after the long ones.
            Transform.Position = target;
        }
    }
}
