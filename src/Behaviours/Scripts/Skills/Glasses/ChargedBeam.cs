using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>An area that charges, then shines a level beam. Its front travels outwards until it meets a unit, which it hits at intervals.</summary>
[Needs("蓄力时间", "speed", "攻击间隔", "attarrowrate", "attack")]
public abstract class ChargedBeam : UnitScript<NFRangeItem>
{
    const string Intangible = "虚无";

    /// <summary>The front stays within this x on both sides.</summary>
    const float Edge = 25;

    /// <summary>What the start particles gain in scale during the charge.</summary>
    const float Growth = 2;

    const float HitEffectScale = 2;

    static readonly Vector2 Probe = new(1, .75f);
    static readonly Hit[] hits = Scratch.Of<Hit>(10);

    public Particles[] selfStartPSes = [];

    Held<FightEffect> lineEffect, hitEffect;

    protected override void Begin() => Run(Shine());

    /// <summary>Subclass hook, called once when the charge is over.</summary>
    protected virtual void Charged() { }

    /// <summary>Subclass hook, called in every step of the beam.</summary>
    /// <param name="harmed">The target was hit in this step.</param>
    protected abstract void Shone(NFHarmableUnit? target, bool harmed);

    /// <summary>The beam goes out when its hero can no longer attend to it.</summary>
    bool IsInterrupted(NFRole hero)
    {
        if (!hero.Active || !(hero.GetStatusP<bool>(CANTATTACK) || hero.VertigoState || hero.FrozenState || hero.GetStatusP<bool>(FELL))) return false;
        unit.NoticeEvent("技能被中断", null!);
        DestroyUnit(unit);
        return true;
    }

    IEnumerator Shine()
    {
        if (unit.createrRole?.unit.Live() is not NFRole hero) yield break;
        var total = Need<float>("蓄力时间");
        for (var charge = total; charge > 0; charge -= QelFixedUpdateManager.deltaTime)
        {
            if (IsInterrupted(hero)) yield break;
            foreach (var particles in selfStartPSes) particles.Transform.LocalScale = new(1 + Growth * (total - charge) / total);
            yield return null;
        }
        if (unit.GetSound(NFResType.Record, "Shot") is [var sound, ..]) ZSoundTool.PlaySound(sound, ZSoundTool.SoundType.fight);
        Charged();
        var direction = unit.team?.type == TeamType.Left ? 1 : -1;
        var stride = direction * Need<float>("speed") * QelFixedUpdateManager.deltaTime;
        var interval = Need<float>("攻击间隔");
        var sinceHit = interval;
        var nowX = Transform.Position.X;
        lineEffect = ShowEffect(EffectNamed("line"), Transform.Position);
        while (!IsInterrupted(hero))
        {
            sinceHit += QelFixedUpdateManager.deltaTime;
            var origin = Transform.Position;
            var target = FirstInPath(origin.XY(), direction, MathF.Abs(nowX + stride - origin.X), out var point);
            nowX = Math.Clamp(target is null ? nowX + stride : point.X, -Edge, Edge);
            ShowHit(target is null ? null : point.WithZ());
            Links.Stretch(lineEffect.Value, origin, origin.SetX(nowX));
            var harmed = target is not null && sinceHit > interval;
            if (harmed)
            {
                sinceHit = 0;
                Harm(target!, Need<float>("attack") * (target is NFArrow ? Need<float>("attarrowrate") : 1));
            }
            Shone(target, harmed);
            yield return null;
        }
    }

    NFHarmableUnit? FirstInPath(Vector2 origin, int direction, float length, out Vector2 point)
    {
        foreach (var hit in hits.AsSpan(0, Contacts.CastBox(origin, Probe, 0, new(direction, 0), length, unit.nfCollider.filter, hits)))
        {
            if (NFCollider.CollToNFColl.GetValueOrDefault(hit.Shape) is not { Active: true, Owner: NFHarmableUnit met }) continue;
            if (met.tags!.HasTag(Intangible)) continue;
            point = hit.Point;
            return met;
        }
        point = default;
        return null;
    }

    void ShowHit(Vector3? point)
    {
        if (point is not { } at)
        {
            hitEffect.Value?.MyStop();
            hitEffect = default;
            return;
        }
        if (hitEffect.Value is null) hitEffect = ShowEffect(EffectNamed("hit"), at);
        hitEffect.Value?.Transform.LocalScale = new(HitEffectScale);
        hitEffect.Value?.Transform.Position = at;
    }
}
