/*
 * Taking the post starts two skills. ShootTogetherTask announces each volley to the tree and shows
 * a flash at every marked barrel. DefenceTask looks for units around the fort, queues them in
 * defence and switches the animator's "Attack". The turret's shots come back through OnAttack to
 * ShootTurret, which empties that queue and deals the damage.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Base of the gun carriers: at their post they fire volleys, and a turret shoots everybody who comes near, on whatever road.</summary>
[Needs("attack", "齐射开火起始时间", "齐射开火间隔时间", "防御距离")]
public abstract class GunFort : PostHolder
{
    const string SceneItem = "场景道具";

    /// <summary>The height of a box that covers all roads.</summary>
    const float AllRoads = 20;

    /// <summary>Scale of the effect "die".</summary>
    const float BlastSize = 1.35f;

    /// <summary>
    /// Filled by DefenceTask and emptied by ShootTurret. A unit waits in it only once at a time,
    /// and may be destroyed before its turn.
    /// </summary>
    readonly Queue<NFUnitInfo> defence = [];
    Transform[] shootTogethers = [];
    NFActionMount_31110GunFollow turret = null!;

    protected override void Wake()
    {
        base.Wake();
        turret = Animator.Get<NFActionMount_31110GunFollow>()!;
        turret.OnAttack += ShootTurret;
        shootTogethers =
            [.. Object.FindAllBelow<NFActionMount_Flag>(inactiveToo: true).Where(static mark => mark.tag == "ShootTogether").Select(static mark => mark.trans)];
    }

    protected override void Appear()
    {
        base.Appear();
        Animator.Set("Attack", false);
        defence.Clear();
    }

    protected override void TakePost()
    {
        RunSkill(ShootTogetherTask());
        RunSkill(DefenceTask());
    }

    protected override void Die(NFDestroyEvent? e)
    {
        base.Die(e);
        // At the fort itself: in front of it the road is empty.
        Links.Play(EffectNamed("die"), unit.heart!.Position.SetZ(0))?.Transform.LocalScale = new(BlastSize);
    }

    IEnumerator ShootTogetherTask()
    {
        yield return QelWaitTime.Wait(Need<float>("齐射开火起始时间"));
        while (true)
        {
            unit.NoticeToTreeEvent("ShootTogether", shootTogethers.Select(static barrel => barrel.Position.SetZ(0)).ToList());
            foreach (var barrel in shootTogethers) ShowEffect(EffectNamed("togetherShot"), barrel.Position).Value?.Transform.Right = barrel.Right;
            yield return QelWaitTime.Wait(Need<float>("齐射开火间隔时间"));
        }
    }

    IEnumerator DefenceTask()
    {
        // Half the fort's own width plus the defence distance: a width of 4 and a distance of 6
        // give 8, so the box runs from x - 8 to x + 8. It is worked out once, whereas x is read
        // anew on each pass.
        var reach = unit.GetDefP(CastleCoreController.SERVANT_Unit_ROUND, 0f) / 2 + Need<float>("防御距离");
        while (true)
        {
            yield return null;
            var x = unit.Transform.Position.X;
            var near = NFA_DetectingUnit.Check矩形(new(x - reach, 0), new(x + reach, 0), AllRoads, 2 * reach, 0, unit.nfCollider.filter);
            var sees = false;
            foreach (var found in near)
            {
                if (found is not (NFServant or NFStage) || found.tags!.HasTag(SceneItem) || found.tags.HasTag(NFFight.UnsearchableTag)) continue;
                sees = true;
                // One who was shot and is still near joins again at the back, so the turret goes
                // round among all who are near.
                if (!defence.Contains(found.GetInfo()!)) defence.Enqueue(found.GetInfo()!);
            }
            // With nobody near but some still queued, "Attack" keeps its value, so shots can go on
            // until the queue is empty. Those who have left the box can therefore still be hit.
            if (sees || defence.Count == 0) Animator.Set("Attack", sees);
        }
    }

    /// <summary>Called by the animation's shots: hits the one who has waited longest.</summary>
    void ShootTurret(int index)
    {
        if (!Life.Alive) return;
        NFUnitInfo? target = null;
        // Starting from null makes the loop take at least one from the queue. It passes over those
        // already destroyed, and an empty queue ends the shot without effect or damage.
        while (NFUnitInfoTools.CheckNoneOrDes(target))
            if (!defence.TryDequeue(out target)) return;
        // An index without a barrel only loses the muzzle effect; the hit still counts.
        if (turret.indexToTransex.ElementAtOrDefault(index)?.trans is { } barrel) ShowAhead("shot", barrel);
        ShowEffect(EffectNamed("shot_hit"), target!.heartPosition.SetZ(1));
        Strike(target, Need<float>("attack"));
    }
}
