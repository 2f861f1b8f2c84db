/*
 * "Attack" opens a beam and a spark and runs KeepHitting, which gets Aim to move them and StopBeam
 * to end them. Die notes the road and shows the shell opening. For each "CreateChild" notice,
 * Release weakens the new unit, puts it on that road and lets it slide out.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Beams at one target. Beaten, it opens, and smaller ones of its kind walk on.</summary>
[Needs("attack", "伤害间隔")]
public sealed class NestingSlime : RiggedWalker
{
    /// <summary>Seconds in which a new one comes out from behind.</summary>
    const float SlideTime = 2;

    public Transform slide = null!, attack = null!;

    QelRoutine? attackTask;
    Held<FightEffect> beam, spark;

    /// <summary>On which it fell, for its children.</summary>
    CastleCoreController.RoadType? lastRoad;

    protected override string Walk => "Forward";

    protected override void Appear()
    {
        base.Appear();
        slide.LocalPosition = default;
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "CreateChild") Release(tree);
        if (name != "Attack") return;
        PlaySound("line");
        beam = ShowEffect(EffectNamed("line"), attack.Position);
        spark = ShowEffect(EffectNamed("hit"), attack.Position);
        Run(ref attackTask, KeepHitting(tree, Aim, StopBeam));
    }

    protected override void Die(NFDestroyEvent? e)
    {
        // Release reads this copy instead of Road. While it is null, a child gets its share of
        // health and attack but isn't added to a road.
        lastRoad = Road;
        // With layers left it opens; at zero, or without the property, it shows the last end.
        Links.Play(EffectNamed(unit.GetDefP("层数", 0) > 0 ? "open" : "last"), unit.heart!.Position);
    }

    void Aim(NFUnitInfo target, bool hits)
    {
        spark.Value?.Transform.Position = target.heartPosition;
        Links.Stretch(beam.Value, attack.Position, target.heartPosition);
    }

    void StopBeam()
    {
        beam.Value?.MyStop();
        spark.Value?.MyStop();
    }

    void Release(NFActionTree tree)
    {
        var made = tree.GetP<NFUnitInfo>("创建单位");
        if (NFUnitInfoTools.CheckNoneOrDes(made) || made!.unit is not NFServant child || CastleCoreController.Current is not { } mode) return;
        var share = Need<float>(tree, "迭代属性");
        // Health and attack shrink by the same share: at .5, a child with 200 maximum health and
        // 30 attack starts with 100 and 15. The maximum isn't changed here.
        child.SetHealth(share * child.maxHp);
        child.SetP("attack", share * child.GetDefP("attack", 0f, noSec: true));
        if (lastRoad is { } road) mode.AddEnemy(child, (int)road);
        child.Get<NestingSlime>()?.SlideIn(Need<float>(tree, "随机X"));
    }

    void SlideIn(float distance)
    {
        // Only the slide transform is shifted, not the unit, which is already at its place on the
        // road. A distance of 3 starts it at -3 and brings it to 0 within SlideTime.
        slide.LocalPosition = new(-distance, 0, 0);
        slide.Tween(Prop.LocalPosition, Vector3.Zero, SlideTime);
    }
}
