/*
 * Shows a fan of feather effects on "start" and plans a volley of arrows on "end". The fan runs on
 * this unit, while the volley is started on the fight and can outlast it. Plan therefore turns the
 * tree's lists into Shot records at the moment of the notice, and EndShotTask reads what else it
 * needs before its first wait. LateMaker then creates the arrows as their delays run out.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>On "start" a fan of feathers rises from the caster; on "end" a volley falls on the opposing hero, even if the area is gone by then.</summary>
[Needs("特效开角", "特效数量", "特效等待时间", "特效速度")]
public sealed class NFActionMount_60001Control : UnitScript<NFRangeItem>
{
    const float FanHeight = 2.5f, FanSeconds = 2;

    /// <param name="Delay">Seconds from the start of the volley.</param>
    readonly record struct Shot(int Id, Vector3 Start, Vector3 Target, float Delay);

    static float Step => QelFixedUpdateManager.deltaTime;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "start" && EffectNamed("start") is { Length: > 0 } effect && unit.creater is { } caster) Run(WaitShowEffectTask(effect, caster));
        else if (name == "end") NFFight.current?.StartQelTask(EndShotTask(tree, Plan(tree)));
    }

    IEnumerator WaitShowEffectTask(string effect, NFUnitInfo caster)
    {
        var (opening, count, speed) = (Need<float>("特效开角"), Need<int>("特效数量"), Need<float>("特效速度"));
        for (var left = Need<float>("特效等待时间"); left > 0; left -= Step) yield return null;
        // A negative count would make the array creation throw.
        var fan = new Held<FightEffect>[Math.Max(0, count)];
        for (var i = 0; i < count; i++)
        {
            fan[i] = ShowEffect(effect, caster.position.AddY(FanHeight));
            // The fan opens around 90 degrees, straight up. With an opening of 60 and 5 feathers
            // the angles run from 66 to 114 in steps of 12. An even count leans to one side: 4
            // feathers give 60, 75, 90 and 105.
            fan[i].Value?.Transform.WorldAngles = new(0, 0, opening / count * (i - count / 2) + 90);
        }
        for (var time = 0f; time < FanSeconds; time += Step)
        {
            yield return null;
            // The rotation above decides the direction of flight, as each feather moves along its
            // own right axis.
            foreach (var feather in fan)
                if (feather.Value?.Transform is { } place) place.Position += place.Right * speed * Step;
        }
        foreach (var feather in fan) feather.Value?.MyStop();
    }

    /// <summary>The arrows take the reserved ids from the last one backwards.</summary>
    List<Shot> Plan(NFActionTree tree)
    {
        var ids = Need<List<int>>(tree, "ID集合")!;
        var (offsets, delays) = (Need<List<Vector3>>(tree, "最后生成偏移集合")!, Need<List<float>>(tree, "最后生成时间集合")!);
        var start = Need<Vector3>(tree, "自身位置");
        // A side's rolePosition is only where its hero starts; the tree may know where he is now.
        var target = tree.GetDefP("目标位置", unit.team!.other!.rolePosition);
        List<Shot> shots = [];
        for (var i = 0; i < Need<int>(tree, "最后生成数量"); i++)
        {
            // Offsets are written for the left side, so an x of 2 becomes -2 for the right.
            var offset = offsets[i].SetRateX(unit.team.type == TeamType.Right ? -1 : 1);
            // With the ids 7, 8 and 9 the first shot gets 9 and the second 8.
            shots.Add(new(ids[^(i + 1)], start + offset, target + offset, delays[i]));
        }
        // The used entries leave the front of both lists by the same number, which keeps offsets
        // and delays paired for a later volley from these lists.
        offsets.RemoveRange(0, shots.Count);
        delays.RemoveRange(0, shots.Count);
        return shots;
    }

    IEnumerator EndShotTask(NFActionTree tree, List<Shot> shots)
    {
        var maker = new LateMaker(tree, Need<byte>(tree, "客户端ID"));
        var (template, createIndex) = (Need<string>(tree, "最后箭矢ID")!, unit.createUnitParam!.createIndex);
        for (var left = Need<float>(tree, "最后生成等待时间"); left > 0; left -= Step) yield return null;
        // Time starts at zero, so shots without a delay are made in the first pass.
        for (var time = 0f; shots.Count > 0; time += Step)
        {
            for (var i = 0; i < shots.Count; i++)
            {
                var (id, start, target, delay) = shots[i];
                // Skips instead of stopping, so the delays need not be in order.
                if (delay > time) continue;
                // Stepping back makes the loop visit the shot that has moved into this place.
                shots.RemoveAt(i--);
                maker.Make(NFUnitType.Arrows, template, id, createIndex, new(Position: start, Facing: (target - start).Unit()), target);
            }
            yield return null;
        }
    }
}
