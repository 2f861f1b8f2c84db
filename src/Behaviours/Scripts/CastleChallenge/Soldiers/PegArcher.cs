/*
 * Attacks when the tree gives notice: ReadyAttack plays the bow animation, and Attack starts a
 * coroutine that moves an arrow effect by hand and harms the target on arrival. The arrow is only
 * a look, so the hit needs no collision.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Its arrows follow their target, also when it has fallen meanwhile.</summary>
[Needs("attack", "箭矢飞行速度")]
public sealed class PegArcher : RiggedWalker
{
    const int BowTrack = 2;

    protected override string Walk => "idle";

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "ReadyAttack") Rig.Overlay(BowTrack, "attack");
        if (name != "Attack" || Target is not { destroyed: false, unit: NFHarmableUnit } target) return;
        // On the mode, so that it flies on without its archer.
        Roads.StartQelTask(Fly(EffectNamed("shot"), unit.GetInfo()!, target, Need<float>(tree, "attack"), Need<float>(tree, "箭矢飞行速度")));
    }

    static IEnumerator Fly(string? look, NFUnitInfo shooter, NFUnitInfo target, float damage, float speed)
    {
        var arrow = Links.Play(look, shooter.attPos).Hold();
        var way = shooter.teamType == TeamType.Left ? 1 : -1;
        var place = shooter.attPos.XY();
        // Arrival is judged by x alone, along the shooter's direction: for the left side and a
        // target at 10, an arrow at 9.9 flies on and one at 10.1 has arrived.
        while ((target.heartPosition.X - place.X) * way > 0)
        {
            var direction = (target.heartPosition.XY() - place).Unit();
            place += direction * speed * QelFixedUpdateManager.deltaTime;
            arrow.Value?.Transform.Position = place.WithZ();
            arrow.Value?.Transform.Right = direction.WithZ();
            yield return null;
        }
        arrow.Value?.MyStop();
        // A target destroyed during the flight takes no harm.
        if (target is { destroyed: false, unit: NFHarmableUnit victim })
            victim.Harm(NFHarmEvent.Create(shooter.quality, shooter.level, NFTag.Create(""), damage, shooter, target));
    }
}
