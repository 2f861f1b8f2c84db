using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The rolling keg. It bursts where it ends, and then in pairs of blasts that step outwards.</summary>
[Needs("等待时间", "attackrange", "爆炸延时", "延伸次数", "attack", "偏移")]
public sealed class NFActionMount_02781Control : UnitScript<NFServant>
{
    const float GrowTime = .5f, PulseTime = 2;

    /// <summary>It is removed this far beyond the edge of the picture.</summary>
    const float Margin = 2;

    /// <summary>The piece that grows to scale 1.</summary>
    public Transform scaleTrans = null!;

    /// <summary>The glow that pulses.</summary>
    public SpriteVisual mr = null!;

    Vector3 startLocalScale;

    protected override void Wake() => startLocalScale = scaleTrans.LocalScale;

    protected override void Begin() => Run(Roll());

    protected override void Die(NFDestroyEvent? e)
    {
        if (!IsOutside(0)) NFFight.current?.StartQelTask(BoomTask());
    }

    bool IsOutside(float margin) => NFCamera.current is { cameraRange: var view } && unit.nfCollider.colls is [{ Bounds: var body }, ..]
        && (body.X - margin > view.Max.X || body.Max.X + margin < view.X);

    IEnumerator Roll()
    {
        var growsAt = Need<float>("等待时间") + .2f;
        for (var age = 0f; age == 0 || !IsOutside(Margin); age += QelFixedUpdateManager.deltaTime)
        {
            scaleTrans.LocalScale = Vector3.Lerp(startLocalScale, Vector3.One, Math.Clamp((age - growsAt) / GrowTime, 0, 1));
            mr.Color = mr.Color with { A = 1 - MathF.Abs(age % PulseTime - 1) };
            yield return null;
        }
        DestroyUnit(unit);
    }

    /// <summary>Runs on the fight and outlives the keg, so it reads all it needs first.</summary>
    IEnumerator BoomTask()
    {
        var source = unit.GetInfo()!;
        var (quality, level) = (unit.quality, unit.lv);
        var centre = unit.heart!.Position;
        var mask = unit.nfCollider.filter;
        var effect = EffectNamed("boom");
        var radius = Need<float>("attackrange");
        var attack = Need<float>("attack");
        var delay = Need<float>("爆炸延时");
        var stride = Vector3.UnitX * Need<float>("偏移");
        var pairs = Need<int>("延伸次数");
        Blast(centre);
        for (var pair = 1; pair <= pairs; pair++)
        {
            yield return QelWaitTime.Wait(delay);
            Blast(centre + stride * pair);
            Blast(centre - stride * pair);
        }

        void Blast(Vector3 at)
        {
            foreach (var near in NFA_DetectingUnit.Check扇形(at.XY(), radius, 180, Vector2.UnitX, mask))
                if (near is NFHarmableUnit { IgnoreHarmState: false } victim && !victim.tags!.HasTag(NFFight.UnsearchableTag))
                    victim.Harm(NFHarmEvent.Create(quality, level, null, attack, source, victim.GetInfo()));
            Links.Play(effect, at)?.Transform.LocalScale = new(radius);
        }
    }
}
