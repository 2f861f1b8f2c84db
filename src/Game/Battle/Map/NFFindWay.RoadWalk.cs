/*
 * Moves a unit along a found road by chaining small iterators: Cross picks a walk, a fall or a
 * jump for each pair of stages, and Finish covers the rest of the way to the target. The helpers
 * report trouble only through the shared failed flag, which MoveByFindRoadTask checks before it
 * passes a step on. At the end the unit is stopped and the callback learns whether it arrived.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

public static partial class NFFindWay
{
    /// <summary>One unit's walk along a road. Its iterators yield once for each fixed step.</summary>
    sealed class RoadWalk(FindRoadData road, NFTransform motion, float deltaLength, bool ignoreDown, float moveSpeed, float jumpSpeed)
    {
        const float ArrivalTolerance = .1f;
        const int StepsAfterLanding = 3;

        bool failed;

        Vector3 Position => motion.Transform.Position;

        /// <summary>A unit this far below a stage's top has fallen off.</summary>
        float FallTolerance => 1.5f * deltaLength;

        public IEnumerator MoveByFindRoadTask(QelEvent<bool>? callback)
        {
            // The chain is lazy: a leg is built only when the one before has run out, so Cross
            // sees the stages and the position of that moment. A road of one stage has no legs and
            // goes straight to Finish.
            foreach (var step in road.roadList.Zip(road.roadList.Skip(1), Cross).SelectMany(leg => leg).Concat(Finish()))
            {
                if (failed) break;
                yield return step;
            }
            Walk(0);
            callback?.Invoke(!failed);
        }

        IEnumerable<object?> Cross(NFStage from, NFStage to)
        {
            // Stages break and go back to their pool while the unit is on its way.
            if (IsGone(from) || IsGone(to)) return Fail();
            var relation = road.relationDic[from];
            var (here, there) = (BoxOf(from), BoxOf(to));
            if (to == relation.left) return WalkTo(there.Max.X, -1, there.Max.Y).Concat(SnapTo(there.Max.X));
            if (to == relation.right) return WalkTo(there.X, 1, there.Max.Y).Concat(SnapTo(there.X));
            // The goal is the next float beyond the edge, so the walk can't end exactly on it. The
            // floor is the lower stage's top, so that dropping off isn't taken for a failure.
            if (to == relation.leftDown) return WalkTo(MathF.BitDecrement(here.X), -1, there.Max.Y).Concat(FallTo(there.Max.Y));
            if (to == relation.rightDown) return WalkTo(MathF.BitIncrement(here.Max.X), 1, there.Max.Y).Concat(FallTo(there.Max.Y));
            if (!relation.ups.TryGetValue(to, out var takeOff)) return [];
            return WalkTo(takeOff.X, MathF.Sign(takeOff.X - Position.X), here.Max.Y).Concat(SnapTo(takeOff.X)).Concat(Jump(takeOff.Y));
        }

        IEnumerable<object?> Finish()
        {
            var last = road.roadList[^1];
            // With ignoreDown the height doesn't matter, neither here nor during the last walk.
            failed |= IsGone(last) || !ignoreDown && MathF.Abs(Position.Y - TopOf(last)) > FallTolerance;
            var way = road.targetPos.X - Position.X;
            if (failed || MathF.Abs(way) <= ArrivalTolerance) yield break;
            var direction = MathF.Sign(way);
            var floor = ignoreDown ? float.NegativeInfinity : TopOf(last);
            // For a target at 5 and a unit at 3, it walks to 4.9 and is then placed on 5.
            foreach (var step in WalkTo(road.targetPos.X - direction * ArrivalTolerance, direction, floor).Concat(SnapTo(road.targetPos.X))) yield return step;
        }

        IEnumerable<object?> WalkTo(float x, int direction, float floor)
        {
            // The signed distance ends the walk even if a step overshoots: towards 5 with
            // direction 1, 4.8 leaves .2 and goes on, 5.1 leaves -.1 and stops. A direction of 0
            // takes no step.
            while (!failed && (x - Position.X) * direction > 0)
            {
                Walk(direction);
                yield return null;
                failed |= floor - Position.Y > FallTolerance;
            }
            Walk(0);
        }

        /// <summary>
        /// An iterator, so that the unit is placed when the chain gets here and not while Cross is
        /// still building the leg.
        /// </summary>
        IEnumerable<object?> SnapTo(float x)
        {
            if (!failed) motion.unit.PlaceAt(Position with { X = x });
            yield break;
        }

        IEnumerable<object?> FallTo(float floor)
        {
            while (MathF.Abs(floor - Position.Y) > deltaLength)
            {
                // Reached only while the unit is more than deltaLength from the floor, so being
                // below it means that the unit has missed the stage.
                failed |= Position.Y < floor;
                yield return null;
            }
        }

        /// <summary>Fails when the unit comes down where it took off.</summary>
        IEnumerable<object?> Jump(float takeOffY)
        {
            if (failed) yield break;
            motion.Jump(0, jumpSpeed * motion.mass);
            // Lets a step pass before the first ground check, which could otherwise still find the
            // stage that the unit is leaving.
            do yield return null;
            while (!motion.IsGround());
            // With a deltaLength of .2, the landing must be at least .3 above the take-off.
            failed |= Position.Y - takeOffY < FallTolerance;
            for (var i = 0; i < StepsAfterLanding; i++) yield return null;
        }

        IEnumerable<object?> Fail()
        {
            failed = true;
            yield return null;
        }

        void Walk(int direction) => motion.SetTargetSpeed(direction * moveSpeed, 0);

        static bool IsGone(NFStage stage) => stage.Live() is not { Active: true, standColls.Count: > 0 };
    }
}
