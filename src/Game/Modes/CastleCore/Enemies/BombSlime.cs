/*
 * Plays a slime's death animation and deals its attack value to units found within its attack
 * range.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The slimes that burst when they die, and hurt everything around them.</summary>
[Needs("attackrange", "attack")]
public class BombSlime : CastleCoreServantAttack
{
    const string SceneItem = "场景道具";

    StateAnimator animator = null!;

    protected override StartZAttribute? StartZ => new(8, 2, 2);

    protected override void Wake()
    {
        base.Wake();
        animator = Object.FindBelow<StateAnimator>(inactiveToo: true)!;
    }

    /// <summary>
    /// Clears the death state before Init fires, so the animator starts out alive.
    /// </summary>
    protected override void Appear()
    {
        animator.Set("Die", 0);
        animator.Fire("Init");
    }

    protected override void Die(NFDestroyEvent? e)
    {
        animator.Set("Die", 1);
        var damage = Need<float>("attack");
        // The unit's own collider filter limits who is found; scene items, unsearchable units and
        // those without tags are passed over.
        foreach (var near in NFA_DetectingUnit.Check扇形(unit.heart!.Position.XY(), Need<float>("attackrange"), 180, Vector2.UnitX, unit.nfCollider.filter))
            if (near is NFHarmableUnit { tags: { } tags } victim && !tags.HasTag(SceneItem) && !tags.HasTag(NFFight.UnsearchableTag)) Harm(victim, damage);
    }
}
