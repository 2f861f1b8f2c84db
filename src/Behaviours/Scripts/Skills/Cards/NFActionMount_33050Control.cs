using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The rose page. It hovers at its post until "准备攻击" names a target, then keeps beside that and throws homing roses.</summary>
[Needs("最大移动位置", "最大Y", "最小Y", "speed", "YSpeed", "攻击范围", "攻击间隔", "追踪速率", "attack", "是否被献祭")]
public sealed class NFActionMount_33050Control : UnitScript<NFServant>
{
    /// <summary>World units by which it may miss its place beside the target.</summary>
    const float Tolerance = .1f;

    /// <summary>It still attacks from this many world units beyond "攻击范围".</summary>
    const float ExtraReach = .5f;

    /// <summary>World units from the target's heart at which a rose hits.</summary>
    const float HitDistance = 1;

    /// <summary>The share of its remaining way that a rose flies in a step.</summary>
    const float Homing = .15f;

    const float RestAfterAttack = 1;

    /// <summary>The model, which turns to the target.</summary>
    public Transform obj = null!;

    QelRoutine? attackTask;
    NFUnitInfo? current;
    bool isAttack;

    bool Sacrificed => Need<bool>("是否被献祭");

    protected override void Begin()
    {
        obj.LocalAngles = default;
        current = null;
        isAttack = false;
        Run(MoveTask());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "准备攻击") ReAttack(Need<NFUnitInfo>(tree, "准备攻击的目标"));
    }

    /// <summary>Runs on the fight: a rose arrives even if the page has died.</summary>
    static IEnumerator EffectTask(Held<FightEffect> rose, float damage, NFUnitInfo target, NFUnitInfo source)
    {
        var at = source.heartPosition;
        while (target.unit is null or NFHarmableUnit && Vector2.Distance(at.XY(), target.heartPosition.XY()) >= HitDistance)
        {
            at = Vector3.Lerp(at, target.heartPosition, Homing);
            rose.Value?.Transform.Position = at;
            yield return null;
        }
        if (!NFUnitInfoTools.CheckNoneOrDes(target) && target.unit is NFHarmableUnit victim)
            victim.Harm(NFHarmEvent.Create(source.quality, source.level, null, damage, source, target, allshowNum: true));
        rose.Value?.MyStop();
    }

    void ReAttack(NFUnitInfo? target)
    {
        if (target == current) return;
        current = target;
        Run(ref attackTask, AttackTask(target));
    }

    IEnumerator MoveTask()
    {
        var forward = unit.team?.type == TeamType.Left ? 1 : -1;
        var post = Need<float>("最大移动位置");
        var top = Need<float>("最大Y");
        var bottom = Need<float>("最小Y");
        var speed = Need<float>("speed");
        var hoverSpeed = Need<float>("YSpeed");
        var rising = false;
        while (!Sacrificed)
        {
            if (!isAttack)
            {
                var at = Transform.Position;
                rising = at.Y <= bottom || rising && at.Y < top;
                Steer(at.X * forward < post ? new(forward * speed, 0) : new(0, rising ? hoverSpeed : -hoverSpeed));
            }
            yield return null;
        }
    }

    IEnumerator AttackTask(NFUnitInfo? target)
    {
        var distance = Need<float>("攻击范围");
        var interval = Need<float>("攻击间隔");
        var speed = Need<float>("追踪速率") * Need<float>("speed");
        var timer = 0f;
        while (!NFUnitInfoTools.CheckNoneOrDes(target))
        {
            if (Sacrificed) yield break;
            isAttack = true;
            var toTarget = (target!.heartPosition - unit.heart!.Position).XY();
            var right = target.heartPosition.X >= Transform.Position.X;
            obj.WorldAngles = new(0, right ? 0 : 180, 0);
            var way = toTarget.AddX(right ? -distance : distance);
            Steer(way.Length() <= Tolerance ? default : way.Unit() * speed);
            timer += QelFixedUpdateManager.deltaTime;
            if (toTarget.Length() <= distance + ExtraReach && timer >= interval)
            {
                Attack(target);
                timer = 0;
                Steer(default);
                yield return QelWaitTime.Wait(RestAfterAttack);
            }
            yield return null;
        }
        isAttack = false;
    }

    void Attack(NFUnitInfo target)
    {
        unit.Set3DAnimState("Attack", NFA_Set3DAnimState.AnimType.Trigger, true);
        var rose = Links.Play(EffectNamed("攻击特效"), unit.heart!.Position);
        NFFight.current?.StartQelTask(EffectTask(rose.Hold(), Need<float>("attack"), target, unit.GetInfo()!));
    }

    void Steer(Vector2 velocity) => unit.trans?.SetTargetSpeed(velocity.X, velocity.Y);
}
