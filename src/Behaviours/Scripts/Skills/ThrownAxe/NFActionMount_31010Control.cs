/*
 * Runs the axe as three coroutines, one for each value of "阶段". A "StateChanged" notice closes the
 * running phase together with its hooks and hit effects, then starts the coroutine that fits the
 * new value. The flight finishes by setting the value to 1 and the spin by setting it to 2, so the
 * sequence moves on through the tree and not by direct calls. The return finishes with a "Destroy"
 * event. Movement goes through Steer, the accumulated speed rate through AddArrowSpeedRate, and
 * the changes of spin through SetRotateSpeed, which keeps one easing running at a time.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>The thrown axe. Its value "阶段" is the phase: 0 it flies out, 1 it spins in place and hits again and again, 2 it returns.</summary>
[Needs("阶段", "飞行阶段加速比率", "目标位置", "speed", "强制停止", "旋转持续时间", "攻击间隔")]
public sealed class NFActionMount_31010Control : UnitScript<NFArrow>
{
    /// <summary>Degrees a second.</summary>
    const float flySpeed = -360, rotateSpeed = -1440;

    /// <summary>Distances to the target at which it slows down and at which the spin winds up.</summary>
    const float SlowDistance = 3, SpinUpDistance = 30;

    /// <summary>It has arrived this far before the target. Right on it, it would have no direction in which to pass it.</summary>
    const float ArrivalGap = .05f;

    const float LeastSpeedShare = .3f, ReturnSpeedFactor = 1.5f;

    public Particles flyEffect = null!, stateEffect = null!;

    /// <summary>Hit effects stay within this distance of the axe.</summary>
    public float radius = 1;

    /// <summary>
    /// Owns the coroutine of the current phase and the clean-up registered on it, so ending it
    /// undoes both at once.
    /// </summary>
    readonly LifeScope phase = new();
    /// <summary>
    /// Hits are appended with the current time, so the oldest is at the front and RotateAttackTask
    /// only has to look there.
    /// </summary>
    readonly List<(NFCollider Collider, float Time)> listAttacked = [];
    readonly Dictionary<NFUnitInfo, Held<FightEffect>> hitEffectDic = [];
    SpinEasing spin = null!;
    Routine? lerpToTargetSpeedTask;
    string? htEffectName;
    /// <summary>
    /// The sum now applied to SPEEDRATE. It must match what the unit holds, because the same number
    /// is used to take it off again.
    /// </summary>
    float currentAddSpeedRate;

    bool OnLeft => unit.team?.type == TeamType.Left;

    protected override void Wake() => spin = new(Object.FindBelow<AutoRotate>(inactiveToo: true)!);

    protected override void Begin()
    {
        ResetLook();
        htEffectName = EffectNamed("hit");
        currentAddSpeedRate = 0;
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        // After the end of its life the axe must not start another phase.
        if (name != "StateChanged" || !Life.Alive) return;
        // Closing comes before the range check, so a value outside 0 to 2 leaves the axe with no
        // phase running.
        CloseAllCoro();
        var number = Need<int>(tree, "阶段");
        if (number is < 0 or > 2) return;
        Show(flyEffect, number != 1);
        Show(stateEffect, number == 1);
        phase.Begin();
        phase.Current.Run(unit, number switch { 0 => FlyToTargetPosTask(), 1 => RotateAttackTask(), _ => ReturnRoleTask() });
    }

    protected override void Die(NFDestroyEvent? e) => ResetLook();

    protected override void End() => CloseAllCoro();

    static void Show(Particles effect, bool shown)
    {
        effect.Object.Active = shown;
        if (shown) effect.Play();
    }

    void ResetLook()
    {
        Show(flyEffect, false);
        Show(stateEffect, false);
        spin.Speed = flySpeed;
    }

    /// <summary>
    /// Callable at any time, also with no phase running. Effects that are gone already are skipped.
    /// </summary>
    void CloseAllCoro()
    {
        if (phase.Alive) phase.End();
        foreach (var effect in hitEffectDic.Values) effect.Value.Live()?.MyStop();
        hitEffectDic.Clear();
    }

    IEnumerator FlyToTargetPosTask()
    {
        unit.AddPConver(MAXSPEEDRATECHANGE, 5f);
        var target = Need<Vector3>("目标位置").XY();
        var speed = Need<float>("speed");
        var addSpeedRateFrame = Need<float>("飞行阶段加速比率");
        SetRotateSpeed(spin.EaseOut(flySpeed));
        var windingUp = false;
        while (true)
        {
            var way = target - Transform.Position.XY();
            var distance = way.Length();
            // Begun once only. EaseIn plans its growing steps from the current speed, so a restart
            // in the next frame would throw that growth away.
            if (distance < SpinUpDistance && !windingUp)
            {
                windingUp = true;
                SetRotateSpeed(spin.EaseIn(rotateSpeed, rate: .04f, minAdd: 3));
            }
            // The gap is measured along x in the direction of flight, so overshooting counts as
            // arrival too. For the left side with the target at x 10, the axe stops at 9.96, as
            // .04 is below the gap. Height plays no part.
            if ((OnLeft ? way.X : -way.X) < ArrivalGap || Need<bool>("强制停止")) break;
            // Full speed from 3 units outwards, half at 1.5. At .3 the share would be .1 but is
            // held at .3, so that the axe doesn't creep towards the end.
            Steer(way.Unit() * speed * Math.Clamp(distance / SlowDistance, LeastSpeedShare, 1));
            AddArrowSpeedRate(addSpeedRateFrame);
            yield return null;
        }
        Steer(default);
        SetRotateSpeed(spin.EaseOut(rotateSpeed));
        unit.SetP("阶段", 1);
        // Otherwise the rate built up in flight would still be there when ReturnRoleTask adds its
        // own 2.
        ClearArrowSpeedRate();
    }

    IEnumerator RotateAttackTask()
    {
        var body = unit.nfCollider;
        listAttacked.Clear();
        // Needs hasTriggers as the flight left it, so it stands before ClearTrrigger.
        body.lastColliders.ExceptWith(body.hasTriggers);
        body.ClearTrrigger();
        unit.OnAttack += NFArrow_OnAttack;
        // Tied to the phase, so the handler goes whether the spin runs out or a notice cuts it
        // short.
        phase.Current.OnEnd(() => unit.OnAttack -= NFArrow_OnAttack);
        Steer(default);
        SetRotateSpeed(spin.EaseOut(rotateSpeed));
        var interval = Need<float>("攻击间隔");
        for (var left = Need<float>("旋转持续时间"); left > 0; left -= QelFixedUpdateManager.deltaTime)
        {
            // Several hits can fall due in one frame. With an interval of .5, a collider hit at
            // time 2 is forgotten in the first frame after 2.5 and may then be hit again.
            while (listAttacked is [var (collider, time), ..] && QelFixedUpdateManager.time > time + interval)
            {
                body.hasTriggers.Remove(collider);
                body.lastColliders.Remove(collider);
                listAttacked.RemoveAt(0);
            }
            yield return null;
        }
        SetRotateSpeed(spin.EaseOut(flySpeed));
        unit.SetP("阶段", 2);
    }

    IEnumerator ReturnRoleTask()
    {
        AddArrowSpeedRate(2);
        unit.NoticeToTreeEvent("ClearCollider", null);
        var speed = Need<float>("speed") * ReturnSpeedFactor;
        SetRotateSpeed(spin.EaseOut(flySpeed));
        float? arrival = null;
        // Null means not yet near, and passes this test. Within 1 unit a countdown of .1 seconds
        // begins, and the loop ends once it reaches zero.
        while (arrival is not <= 0)
        {
            // A zero start position counts as unset. The caster's heart then serves as the goal,
            // or the origin if there is no caster.
            var start = unit.GetDefP("起始位置", Vector3.Zero);
            var way = ((start == default ? unit.creater?.heartPosition ?? default : start) - Transform.Position).XY();
            // With the caster gone there is nobody to arrive at: the axe keeps its last course for
            // 3 seconds and then goes.
            if (unit.creater is not { destroyed: false })
            {
                Steer(way.Unit() * speed);
                yield return QelWaitTime.Wait(3);
                break;
            }
            arrival = arrival is null && way.Length() < 1 ? .1f : arrival - QelFixedUpdateManager.deltaTime;
            // The way back runs against the side's direction of attack, so for the left side a
            // positive x means that the axe has passed the goal.
            if (OnLeft ? way.X > 0 : way.X < 0) break;
            Steer(way.Unit() * speed);
            yield return null;
        }
        unit.NoticeToTreeEvent("Destroy", null);
    }

    void NFArrow_OnAttack(NFAttackEvent attack)
    {
        if (htEffectName.IsNullOrEmpty() || attack.target is not { } target || NFUnitInfoTools.CheckNoneOrDes(target)) return;
        if (target.unit is NFColliderUnit victim) listAttacked.Add((victim.nfCollider, QelFixedUpdateManager.time));
        // True for a target without an entry and for one whose effect has ended, so both get a new
        // effect.
        if (hitEffectDic.GetValueOrDefault(target).Value is null)
        {
            var made = hitEffectDic[target] = ShowEffect(htEffectName, target.heartPosition);
            // Stops with the phase or with the target's life, whichever ends first.
            phase.Current.OnEitherEnd(target.unit!.Life, () => made.Value.Live()?.MyStop());
        }
        if (hitEffectDic[target].Value is { } effect) UpdateEffectPos(effect, target.heartPosition);
    }

    void UpdateEffectPos(FightEffect effect, Vector3 targetPos)
    {
        var way = (targetPos - Transform.Position).XY();
        // With a radius of 1, a target 3 units away gets its effect 1 unit from the axe, and one
        // .4 away gets it right on the target.
        effect.Transform.Position = Transform.Position + (way.Unit() * MathF.Min(way.Length(), radius)).WithZ();
    }

    void Steer(Vector2 velocity) => unit.trans?.SetTargetSpeed(velocity.X, velocity.Y);

    void AddArrowSpeedRate(float add)
    {
        // Replaces the old total instead of stacking on it: additions of .1 leave a single entry
        // of .1, then .2, then .3.
        unit.RemovePRateAdd(SPEEDRATE, currentAddSpeedRate);
        unit.AddPRateAdd(SPEEDRATE, currentAddSpeedRate += add);
    }

    void ClearArrowSpeedRate()
    {
        unit.RemovePRateAdd(SPEEDRATE, currentAddSpeedRate);
        currentAddSpeedRate = 0;
    }

    void SetRotateSpeed(IEnumerator change)
    {
        // Two easings at once would pull the same speed towards different goals.
        lerpToTargetSpeedTask?.Stop();
        lerpToTargetSpeedTask = RunFrames(change);
    }
}
