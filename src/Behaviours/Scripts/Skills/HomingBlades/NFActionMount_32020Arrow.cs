/*
 * Steers one arrow through a single coroutine, MainTask, which waits for a target point, bends
 * towards it, halts and heads back. The bend changes only the direction of the velocity, while the
 * growing SPEEDRATE bonus makes the arrow faster. The task ends by sending "Destroy" to the unit's
 * tree.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>A blade that bends towards its "目标点", faster and faster, halts there and flies back to its thrower.</summary>
[Needs("每帧加速", "偏转增量倍率", "speed", "停止转向距离", "转向停止后持续时间", "目标点")]
public sealed class NFActionMount_32020Arrow : UnitScript<NFArrow>
{
    /// <summary>The world y that a target point has until the tree sets it.</summary>
    const float UnsetHeight = 100;

    const float HaltTime = .2f, CatchDistance = .5f;

    float Forward => unit.team?.type == TeamType.Left ? 1 : -1;

    protected override void Begin() => Run(MainTask(unit.trans!));

    Vector2 WayTo(Vector3 point) => (point - Transform.Position).XY();

    IEnumerator MainTask(NFTransform motion)
    {
        var speed = Need<float>("speed");
        var gain = Need<float>("偏转增量倍率");
        var speedUp = Need<float>("每帧加速");
        var straightDistance = Need<float>("停止转向距离");
        var straightTime = Need<float>("转向停止后持续时间");
        yield return null;
        var velocity = motion.speed;
        Vector3 target;
        while ((target = Need<Vector3>("目标点")).Y >= UnsetHeight) yield return null;
        unit.AddPConver(MAXSPEEDRATECHANGE, 5f);
        SetVelocity(velocity);

        var bonus = 0f;
        // Homing ends within straightDistance, or once the point lies behind the arrow; for the
        // left side that means a negative way.X.
        for (var way = WayTo(target); way.Length() >= straightDistance && way.X * Forward >= 0; way = WayTo(target))
        {
            velocity = (velocity + way.Unit() * gain).Unit() * speed;
            motion.SetTargetSpeed(velocity.X, velocity.Y);
            // Swaps the old total for the new one, so that the bonuses don't pile up: at 0.1 a
            // frame, the third pass takes off 0.2 and adds 0.3.
            unit.RemovePRateAdd(SPEEDRATE, bonus);
            unit.AddPRateAdd(SPEEDRATE, bonus += speedUp);
            yield return null;
        }
        // An arrow that came close flies straight on for a while; one that went past its point
        // halts at once.
        if (WayTo(target).Length() < straightDistance) yield return QelWaitTime.Wait(straightTime);
        SetVelocity(default);
        yield return QelWaitTime.Wait(HaltTime);

        unit.RemovePRateAdd(SPEEDRATE, bonus);
        unit.AddPRateAdd(SPEEDRATE, 1);
        unit.AddPConver(MAXSPEEDRATECHANGE, 30f);
        while (true)
        {
            var way = WayTo(unit.creater?.heartPosition ?? unit.originalPos);
            // The second test ends the flight of an arrow that has stepped over the catch distance
            // in one frame, since its goal then lies on the forward side.
            if (way.Length() < CatchDistance || way.X * Forward > 0) break;
            velocity = way.Unit() * speed;
            motion.SetTargetSpeed(velocity.X, velocity.Y);
            yield return null;
        }
        unit.NoticeToTreeEvent("Destroy", null);

        void SetVelocity(Vector2 value)
        {
            motion.SetTargetSpeed(value.X, value.Y);
            motion.SetSpeed(value.X, value.Y);
        }
    }
}
