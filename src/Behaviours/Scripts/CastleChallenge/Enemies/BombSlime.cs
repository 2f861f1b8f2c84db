/*
 * On death, harms the units that its own collider's filter finds within attackrange of its heart.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The slimes that burst when they die, and hurt everything around them.</summary>
[Needs("attackrange", "attack")]
public class BombSlime : AnimatedWalker
{
    const string SceneItem = "场景道具";

    protected override StartZAttribute? StartZ => new(8, 2, 2);

    protected override void Die(NFDestroyEvent? e)
    {
        base.Die(e);
        var damage = Need<float>("attack");
        // Units without tags are passed over too, as are scene items and whatever can't be
        // searched for.
        foreach (var near in NFA_DetectingUnit.Check扇形(unit.heart!.Position.XY(), Need<float>("attackrange"), 180, Vector2.UnitX, unit.nfCollider.filter))
            if (near is NFHarmableUnit { tags: { } tags } victim && !tags.HasTag(SceneItem) && !tags.HasTag(NFFight.UnsearchableTag)) Harm(victim, damage);
    }
}
