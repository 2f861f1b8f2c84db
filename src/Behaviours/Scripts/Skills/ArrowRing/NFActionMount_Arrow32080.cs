/*
 * Takes one arrow through docking, flight and return. Begin grants the bonus and starts
 * FirstDocking; the notice "Attack" starts a routine that launches the arrow, steers it step by
 * step and settles it at its holder again. Both routines use the task field, and velocity carries
 * the heading from one Steer to the next. The ring writes the holder and the target as variables,
 * and reads "初始化完成" and "使用中" to learn when the arrow can be lent.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>An arrow of the ring. It waits at its holder with an attack bonus; on "Attack" it flies at its target, turns back and docks again.</summary>
[Needs("环绕攻击力加成", Holder, "分散时间", "初始化完成", "攻击目标", "speed", "等待销毁", "使用中")]
public sealed class NFActionMount_Arrow32080 : UnitScript<NFArrow>
{
    const string Holder = "FollowParent";
    const float ControlForce = 99, OutTurnRate = 20, BackTurnRate = 50;

    /// <summary>Distances at which it stops steering at the target, and at which it docks.</summary>
    const float StrikeDistance = 4, DockDistance = 3.5f;

    const float OvershootTime = .2f, DockTime = .35f;

    QelRoutine? task;
    Action? dropBonus;
    Vector2 velocity;

    NFTransform Motion => unit.trans!;

    protected override void Begin()
    {
        AddBonus();
        Run(ref task, FirstDocking());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "Attack" && Life.Alive && Need<NFUnitInfo>("攻击目标") is { } target && Need<Transform>(Holder).Live() is { } holder)
            Run(ref task, Attack(holder, target));
    }

    /// <summary>
    /// Detaches it because the ring clears away what still hangs below its centre.
    /// </summary>
    protected override void Die(NFDestroyEvent? e) => LeaveHolder();

    void AddBonus() => dropBonus = Raise(unit, ATTACK, Need<float>("环绕攻击力加成"));

    void LeaveHolder() => Object.SetParent(NFFight.current?.Object, keepWorld: true);

    IEnumerator FirstDocking()
    {
        Motion.SetUseGravity(false);
        unit.dontAutoRotate = true;
        // The ring writes the holder after it has parented and placed the arrow, so Settle starts
        // from that pose.
        do yield return null;
        while (Need<Transform>(Holder) is null);
        Motion.SetSpeed(0, 0);
        var settling = Settle(Need<float>("分散时间"));
        while (settling.MoveNext()) yield return null;
        unit.SetP("初始化完成", true);
    }

    /// <summary>Brings it to rest at its holder.</summary>
    IEnumerator Settle(float seconds)
    {
        var angles = Transform.LocalAngles;
        var position = Transform.LocalPosition;
        var scale = Transform.LocalScale;
        for (var passed = 0f; ; passed += QelFixedUpdateManager.deltaTime)
        {
            // Falls from 1 to 0: with .35 seconds, .07 passed gives .8. Zero seconds give 0 at
            // once, without a division.
            var left = passed < seconds ? 1 - passed / seconds : 0;
            Transform.LocalAngles = angles * left;
            Transform.LocalPosition = position * left;
            Transform.LocalScale = Vector3.Lerp(Vector3.One, scale, left);
            if (left == 0) yield break;
            yield return null;
        }
    }

    IEnumerator Attack(Transform holder, NFUnitInfo target)
    {
        var start = holder.Position;
        var aim = target.heartPosition;
        var forward = aim.X >= start.X ? 1 : -1;
        var speed = Need<float>("speed");
        Launch(speed);
        // The aim stays where the heart was at launch, but the second test reads the target's
        // present X. Flying right, an arrow at 9 with its target at 8 gives 1, which ends the
        // approach at any height.
        do yield return null;
        while (Steer(aim, speed, OutTurnRate, roundTurns: true) >= StrikeDistance && (Transform.Position.X - target.heartPosition.X) * forward <= 0);
        yield return QelWaitTime.Wait(OvershootTime);
        // Follows the moving holder, or heads for its position at launch if it is gone.
        do yield return null;
        while (Steer(holder.Live()?.Position ?? start, speed, BackTurnRate, roundTurns: false) >= DockDistance);
        yield return null;

        unit.dontAutoRotate = true;
        SetMotion(NFTransformType.Simpler, 0);
        Motion.SetSpeed(0, 0);
        if (holder.IsLive())
        {
            Object.SetParent(holder.Object, keepWorld: true);
            var settling = Settle(DockTime);
            while (settling.MoveNext()) yield return null;
        }
        // Tests the holder again, since it may have gone during the settling.
        if (!holder.IsLive() || Need<bool>("等待销毁"))
        {
            unit.MyDestroy(NFDestroyEvent.OfItself(unit));
            yield break;
        }
        unit.SetP("使用中", false);
        AddBonus();
    }

    void Launch(float speed)
    {
        // Has to run before the next AddBonus, which overwrites this action and with it the means
        // to remove the old bonus.
        dropBonus?.Invoke();
        LeaveHolder();
        SetMotion(Decides ? NFTransformType.Sender : NFTransformType.Reciver, ControlForce);
        unit.nfCollider.ClearTrrigger();
        unit.dontAutoRotate = false;
        velocity = Transform.Right.XY() * speed;
        Motion.SetSpeed(velocity.X, velocity.Y);
        Motion.SetTargetSpeed(velocity.X, velocity.Y);
    }

    void SetMotion(NFTransformType role, float controlForce)
    {
        Motion.SetType(role);
        Motion.SetControlForceX(controlForce);
        Motion.SetControlForceY(controlForce);
    }

    /// <summary>Turns its velocity towards a point for one step, and returns the distance to it.</summary>
    /// <param name="roundTurns">Flies a loop to a point behind it, upwards if that is straight behind, instead of reversing.</param>
    float Steer(Vector3 point, float speed, float turnRate, bool roundTurns)
    {
        var way = (point - Transform.Position).XY();
        var direction = way.Unit();
        var facing = Transform.Right.XY().Unit();
        // A point 120 degrees off is approached by steering 60 degrees off. Near 180 the two
        // directions almost cancel out, so up is used instead.
        if (roundTurns && VectorTool.UnsignedAngle(direction.WithZ(), facing.WithZ()) is > 90 and var angle)
            direction = angle < 175 ? (direction + facing).Unit() : Vector2.UnitY;
        // At speed 10 to the right, with a point straight above, a step of .02 and a rate of 20,
        // (10, 4) is cut back to about (9.3, 3.7): the heading turns, the speed stays.
        velocity = (velocity + direction * speed * QelFixedUpdateManager.deltaTime * turnRate).Unit() * speed;
        Motion.SetTargetSpeed(velocity.X, velocity.Y);
        return way.Length();
    }
}
