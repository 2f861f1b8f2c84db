/*
 * Reads the target and the link effect anew in each frame, lays the link from the attack point to
 * the target's heart, and creates or moves the hit effect there. The link is stretched whether or
 * not the unit attacks; only the hit effect depends on that flag. Die stops the link that the
 * trees name at that moment, End the one that the last frame held.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Stretches the link effect that the trees made from the attack point to the target, and keeps a hit effect there.</summary>
[Needs(Target, LinkEffect, Attacking)]
public sealed class NFActionMount_30067Link : UnitScript
{
    const string Target = "目标单位", LinkEffect = "生成粒子", Attacking = "攻击";

    /// <summary>The link's particles are 1.6 world units long before they are stretched.</summary>
    const float StretchPerUnit = .625f;

    Held<FightEffect> hitEffect, link;

    protected override void Begin()
    {
        foreach (var leftOver in Object.FindAllBelow<FightEffect>()) leftOver.MyStop();
    }

    protected override void OnFrame()
    {
        if (!Life.Alive || Need<NFUnitInfo>(Target) is not { } record) return;
        link = Need<FightEffect>(LinkEffect, noSec: true).Hold();
        if (link.Value is not { } effect || record.unit.Live()?.heart is not { Position: var target })
        {
            DestroyEffect();
            return;
        }
        Stretch(effect, target);
        if (!Need<bool>(Attacking)) DestroyEffect();
        else if (hitEffect.Value is { } hit) hit.Transform.Position = target;
        else hitEffect = ShowEffect(EffectNamed("hit"), target);
    }

    protected override void Die(NFDestroyEvent? e) => Need<FightEffect>(LinkEffect, noSec: true).Live()?.MyStop();

    protected override void End() => link.Value.Live()?.MyStop();

    void Stretch(FightEffect effect, Vector3 target)
    {
        effect.Transform.Position = unit.AttPos.Position;
        var length = Links.TurnTo(effect.Transform, target);
        // The factor is 1 / 1.6, so a length of 8 units gives 5, five times the unstretched
        // particles.
        effect.Object.FindBelow<NFActionMount_ParticalLink>()?.SetDistance(length * StretchPerUnit, speed: 0);
    }

    void DestroyEffect() => hitEffect.Value?.MyStop();
}
