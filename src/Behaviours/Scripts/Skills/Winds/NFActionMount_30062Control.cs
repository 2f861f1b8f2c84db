/*
 * Spends the unit's health on whatever touches it: a collision either pays for the other unit and
 * puts it in held, or ends the bubble. Beside these events, Begin starts one task and two steps:
 * SizeChangeTask tweens the picture to the targetSize that Wrap sets, SettleDamage subtracts the
 * hits that NFServant_OnHarm has gathered, and MoveToCenter draws the held units inwards. Die lets
 * the held units go, so it has to run before End empties the lists.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// A bubble that wraps the servants and projectiles that touch it, at the cost of its health, and holds them until it ends. One that is too
/// strong bursts it. Its health is locked against hits: the script subtracts their damage itself.
/// </summary>
[Needs("忽略标签组")]
public sealed class NFActionMount_30062Control : UnitScript<NFServant>
{
    const float StartSize = 1.6f, ResizeTime = .8f, Pulse = 1.1f;

    /// <summary>The share of its way to the centre that a held unit covers in a step.</summary>
    const float Pull = .2f;

    /// <summary>Seconds without a hit after which an attacker's damage counts. Time enough to wrap a projectile that has struck first.</summary>
    const float QuietTime = .2f;

    const float HeldSpeed = .1f, ReleaseSpeed = .3f;

    /// <summary>Servants that are released beyond this x have left the field.</summary>
    const float FieldEdge = 16;

    /// <summary>
    /// Hits without a source share one entry with a null Source, which SettleDamage later drops
    /// without subtracting it.
    /// </summary>
    record struct Damage(NFUnitInfo? Source, float Value, float Quiet = 0);

    readonly List<NFUnitInfo> held = [];
    readonly List<Damage> gathered = [];

    Transform centerTrans = null!;
    List<string>? ignoreTags;
    float currentSize;
    /// <summary>
    /// Null while no resize is waiting. Wrap sets it and SizeChangeTask takes it.
    /// </summary>
    float? targetSize;

    protected override void Wake()
    {
        centerTrans = Object.Child(0).Transform;
        unit.OnCollide += NFServant_OnCollide;
        unit.OnHarm += NFServant_OnHarm;
    }

    protected override void Begin()
    {
        ignoreTags = Need<List<string>>("忽略标签组");
        currentSize = StartSize;
        targetSize = null;
        // A tween still running from an earlier use would overwrite the starting scale.
        centerTrans.StopTweens();
        centerTrans.LocalScale = new(StartSize);
        unit.lockHP = true;
        Run(SizeChangeTask());
        EachStep(SettleDamage);
        EachStep(MoveToCenter);
    }

    protected override void Die(NFDestroyEvent? e)
    {
        foreach (var record in held.ToArray())
        {
            if (NFUnitInfoTools.CheckNoneOrDes(record)) continue;
            // Only a faster projectile is slowed, and it keeps its direction: a speed of (3, 4)
            // has length 5 and becomes (.18, .24).
            if (record.unit is NFArrow { trans: { } motion } && motion.speed.Length() > ReleaseSpeed) motion.speed = motion.speed.Unit() * ReleaseSpeed;
            else if (record.unit is NFServant servant && MathF.Abs(servant.Transform.Position.X) > FieldEdge) DestroyUnit(servant);
        }
    }

    protected override void End()
    {
        held.Clear();
        gathered.Clear();
    }

    void NFServant_OnCollide(NFCollideEvent contact)
    {
        if (!Life.Alive || contact.target is not NFHarmableUnit other || other.tags!.HasTags(ignoreTags)) return;
        if (other.templateId == unit.templateId)
        {
            DestroyUnit(other);
            Burst(other);
            return;
        }
        if (other is not (NFServant or NFArrow) || other.GetInfo() is not { destroyed: false } record || held.Contains(record)) return;
        // A projectile costs its whole attack, a servant half its current health. With 100 health,
        // a servant of 120 costs 60 and leaves 40. A projectile with an attack of 40 then bursts
        // the bubble, because the cost must be below the health that is left.
        var cost = other is NFArrow ? other.GetP<float>("attack") : (other.Get<TSEntity>()?.GetTsComponent<HpComponent>()?.hp ?? other.hp) / 2;
        if (cost < unit.hp)
        {
            unit.hp -= cost;
            Wrap(other, record);
            return;
        }
        // The hit carries the bubble's remaining health as its damage. Quality and level come from
        // the servant that is hit, but from the bubble when a projectile is hit.
        var graded = other is NFServant ? other : unit;
        other.Harm(NFHarmEvent.Create(graded.quality, graded.lv, NFTag.Create(""), unit.hp, unit, other));
        Burst(other);
    }

    void Burst(NFUnit cause) => unit.MyDestroySync(NFDestroyEvent.Create(NFTag.Create(""), cause.GetInfo(), unit.GetInfo(), deepClone: true));

    void Wrap(NFHarmableUnit other, NFUnitInfo record)
    {
        held.Add(record);
        unit.CreateOrSetP<NFCL_CustomObj, object?>("包裹对象", other);
        unit.NoticeEvent("addUnit", null!);
        // Null for a servant, so that the motion calls below apply to projectiles only. The crawl
        // is worked out first, while the speed still has its old direction.
        var flight = other is NFArrow ? other.trans : null;
        var crawl = flight?.speed.Unit() * HeldSpeed ?? default;
        flight?.AddImpulse(0, 0, openG: true);
        Override(other, NFUnit.StatusType.STOPLOGIC, true);
        flight?.SetTargetSpeed(0, 0);
        flight?.SetSpeed(crawl.X, crawl.Y);
        Override(other, NFUnit.StatusType.ISHOLD, true);
        flight?.speed = crawl;
        if (other.nfCollider.colls is not [var first, ..] shapes) return;
        // Half the diagonal of the box round all its shapes: 3 by 4 without depth gives 2.5.
        var size = shapes.Aggregate(first.Bounds, static (all, shape) => all.Union(shape.Bounds)).Size.Length() / 2;
        // The bubble never shrinks. At size 1.6 a unit of 1.2 sets the target to 1.6 again, which
        // SizeChangeTask shows as a pulse.
        targetSize = MathF.Max(targetSize ?? currentSize, size);
    }

    void MoveToCenter()
    {
        held.RemoveAll(NFUnitInfoTools.CheckNoneOrDes);
        // A fifth of the remaining way, so the steps get shorter: a distance of 10 becomes 8, then
        // 6.4.
        foreach (var record in held) record.unit!.PlaceAt(Vector3.Lerp(record.unit.Transform.Position, unit.heart!.Position, Pull));
    }

    IEnumerator SizeChangeTask()
    {
        while (true)
        {
            while (targetSize is null) yield return null;
            var size = new Vector3(targetSize.Value);
            var change = targetSize != currentSize
                ? centerTrans.Tween(Prop.Scale, size, ResizeTime).With(Ease.BackOut)
                : Tween.InOrder(
                    centerTrans.Tween(Prop.Scale, size * Pulse, ResizeTime / 2).With(Ease.SineOut),
                    centerTrans.Tween(Prop.Scale, size, ResizeTime / 2).With(Ease.SineIn));
            // Both are set before the wait. A unit wrapped during the tween is then compared with
            // the final size, and its own target stays for the next round.
            currentSize = size.X;
            targetSize = null;
            while (change.Active) yield return null;
        }
    }

    void NFServant_OnHarm(NFHarmEvent harm)
    {
        if (!Life.Alive) return;
        var index = gathered.FindIndex(damage => damage.Source == harm.from);
        // Quiet starts at 0 again with each hit, so hits of 5 at 0, .1 and .2 seconds are
        // subtracted together as 15, once .2 seconds have passed after the last.
        if (index < 0) gathered.Add(new(harm.from, harm.value));
        else gathered[index] = new(harm.from, gathered[index].Value + harm.value);
    }

    void SettleDamage()
    {
        // Runs backwards, because RemoveAt shifts the entries behind i.
        for (var i = gathered.Count - 1; i >= 0; i--)
        {
            var damage = gathered[i] = gathered[i] with { Quiet = gathered[i].Quiet + QelFixedUpdateManager.deltaTime };
            if (damage.Quiet <= QuietTime) continue;
            gathered.RemoveAt(i);
            if (damage.Source?.unit.Live() is NFColliderUnit && !held.Contains(damage.Source)) unit.hp -= damage.Value;
        }
    }
}
