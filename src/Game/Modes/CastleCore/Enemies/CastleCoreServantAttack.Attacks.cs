using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

public abstract partial class CastleCoreServantAttack
{
    protected TeamType OpposingSide => unit.team!.type == TeamType.Left ? TeamType.Right : TeamType.Left;

    /// <summary>Where it walks to.</summary>
    protected Vector3 Ahead => unit.team!.type == TeamType.Left ? Vector3.UnitX : -Vector3.UnitX;

    /// <summary>Whom it has stopped to attack; null while it walks.</summary>
    protected NFUnitInfo? Target => unit.GetDefP<NFUnitInfo?>(CastleCoreController.SERVANT_ATK_TARGET, null);

    /// <summary>Does nothing to a target that is gone.</summary>
    protected void Strike(NFUnitInfo? target, float damage)
    {
        if (!NFUnitInfoTools.CheckNoneOrDes(target) && target!.unit is NFHarmableUnit victim) Harm(victim, damage);
    }

    /// <summary>Hits the target at the row's interval until it is gone or the road has moved one of them on, and then tells the trees.</summary>
    /// <param name="aim">Called in every step, with true in those with a hit.</param>
    protected IEnumerator KeepHitting(NFActionTree tree, Action<NFUnitInfo, bool> aim, Action ceaseFire)
    {
        var target = Target;
        var interval = Need<float>(tree, "伤害间隔");
        for (var elapsed = 0f; target == Target && !NFUnitInfoTools.CheckNoneOrDes(target);)
        {
            elapsed += QelFixedUpdateManager.deltaTime;
            var hits = elapsed > interval;
            if (hits)
            {
                elapsed = 0;
                Strike(target, Need<float>(tree, "attack"));
            }
            aim(target!, hits);
            yield return null;
        }
        ceaseFire();
        // The tree listens from the next step on.
        yield return null;
        unit.NoticeToTreeEvent("AttackOver", null);
    }

    /// <summary>Turns a gun, which points ahead at rest, towards a place.</summary>
    protected static void Aim(Transform gun, Vector3 at)
    {
        var way = gun.Parent!.DirectionFromWorld((at - gun.Position).SetZ(0));
        gun.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
    }

    /// <summary>Starts the effect of this tag at a muzzle or mouth, pointing ahead.</summary>
    protected Held<FightEffect> ShowAhead(string tag, Transform muzzle)
    {
        var effect = ShowEffect(EffectNamed(tag), muzzle.Position, unit.Transform);
        effect.Value?.Transform.Right = Ahead;
        return effect;
    }
}
