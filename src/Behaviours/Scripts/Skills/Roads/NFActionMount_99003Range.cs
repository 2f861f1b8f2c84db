/*
 * Drops the area until it reaches the height of "目标位置", then destroys it, and Die plays the
 * blast's effect. The damage is separate: Notice answers the tree's "Boom" with the units and
 * rates that the tree supplies.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A meteor that falls straight to its target's height. Its blast destroys small monsters; big ones lose a share of their health.</summary>
[Needs("目标位置", "G")]
public sealed class NFActionMount_99003Range : UnitScript<NFRangeItem>
{
    protected override void Begin() => Run(FallTask());

    protected override void Die(NFDestroyEvent? e) => Links.Play(EffectNamed("boom"), unit.heart!.Position);

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "Boom") return;
        var bossRate = Need<float>(tree, "Boss伤害比率");
        var bigRate = Need<float>(tree, "大怪伤害比率");
        foreach (var record in Need<List<NFUnitInfo>>(tree, "检测集合") ?? [])
        {
            // Passes over records whose unit is destroyed, cannot be harmed or has no tags.
            if (record is not { destroyed: false, unit: NFHarmableUnit { tags: { } tags } target }) continue;
            // The order matters: a unit with both "Boss" and "大怪" takes only the boss rate.
            if (tags.HasTag("Boss")) Harm(target, bossRate * target.maxHp);
            else if (tags.HasTag("大怪") || tags.HasTag("场景道具")) Harm(target, bigRate * target.maxHp);
            else DestroyUnit(target);
        }
    }

    IEnumerator FallTask()
    {
        // NFActionMount_99003Skill hands the target over once the area is created, so it is read a
        // step later.
        yield return null;
        Transform.Right = -Vector3.UnitY;
        var ground = Need<Vector3>("目标位置").Y;
        var gravity = Need<float>("G");
        var speed = 0f;
        while (Transform.Position.Y > ground)
        {
            yield return null;
            // With G at 10 and steps of .1 seconds, the first step falls .1 and the second .2.
            speed += gravity * QelFixedUpdateManager.deltaTime;
            Transform.Position = Transform.Position.AddY(-speed * QelFixedUpdateManager.deltaTime);
        }
        // The last step can end below the ground, so the height is set exactly before the blast.
        Transform.SetPosY(ground);
        DestroyUnit(unit);
    }
}
