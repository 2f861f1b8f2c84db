using System.Collections;

namespace Keepfall.Game;

/// <summary>A ring that grows. It hits each enemy once and pushes shots and servants away from its centre.</summary>
[Needs("attack", "缩放时间", "最大缩放比率", "最小缩放比率", "小质量箭矢加力", "大质量箭矢加力", "召唤物加力")]
public class NFActionMount_10110Range : UnitScript<NFRangeItem>
{
    /// <summary>Seconds of growth for which the particles are drawn. They play faster or slower for others.</summary>
    const float ParticleSeconds = .4f;

    /// <summary>0 is the smallest scale and 1 the largest, over the growth time from 0 to 1.</summary>
    public KeyedCurve rateCurve = null!;

    public Particles[] pss = [];

    readonly HashSet<NFUnitInfo> nFHarmableUnits = [];

    protected override void Wake() => unit.OnCollide += OnCollide;

    protected override void Begin()
    {
        nFHarmableUnits.Clear();
        Run(MainTask());
    }

    protected virtual void SetHarm(NFHarmableUnit target, float attack) => Harm(target, attack, "怼飞");

    IEnumerator MainTask()
    {
        yield return null;
        var (scaleTime, minScaleRate, maxScaleRate) = (Need<float>("缩放时间"), Need<float>("最小缩放比率"), Need<float>("最大缩放比率"));
        if (scaleTime <= 0) yield break;
        foreach (var particles in pss) particles.PlaySpeed = ParticleSeconds / scaleTime;
        for (var elapsed = 0f; elapsed < scaleTime; elapsed += QelFixedUpdateManager.deltaTime)
        {
            var scale = float.Lerp(minScaleRate, maxScaleRate, rateCurve.At(elapsed / scaleTime));
            Transform.LocalScale = new(scale, scale, 1);
            yield return null;
        }
    }

    void OnCollide(NFCollideEvent contact)
    {
        if (!Life.Alive || contact.target is not NFHarmableUnit target || target.team?.type == unit.team?.type) return;
        if (!nFHarmableUnits.Add(target.GetInfo()!)) return;
        if (!target.tags!.HasTag(NFFight.UnsearchableTag)) SetHarm(target, Need<float>("attack"));
        SetForce(target);
    }

    void SetForce(NFHarmableUnit target)
    {
        if (target.tags!.HasTag("护盾") || target.tags.HasTag("不受被动冲击") || target is not ((NFArrow or NFServant) and { trans: { } motion })) return;
        var force = Need<float>(target is NFServant ? "召唤物加力" : motion.mass > unit.info.GetVal("limitmass", 70f) ? "大质量箭矢加力" : "小质量箭矢加力");
        if (target is NFArrow && force <= 0) return;
        var push = (target.heart!.Position - unit.heart!.Position).XY().Unit() * force * motion.mass;
        motion.AddImpulse(push.X, push.Y, openG: true);
    }
}
