/*
 * Attacks at an interval from Init on: Sling hands the target's place to the unit's trees and
 * plays the throw. On death the fight runs ShowDeath, which shrinks the rig to nothing after a
 * delay and plays the smoke. Appear undoes that with the size kept by Wake.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Slings acorns from farther away than most parts reach.</summary>
[Needs("攻击间隔")]
public sealed class SlingSlime : RiggedWalker
{
    /// <summary>Seconds until only smoke is left of it.</summary>
    const float DeathTime = 1;

    QelRoutine? attackTask;
    Vector3 size;

    protected override StartZAttribute? StartZ => new(1, 1);

    protected override void Wake()
    {
        base.Wake();
        // Taken once, on waking: by a later Appear the scale may be the zero that ShowDeath left.
        size = Rig.Transform.LocalScale;
    }

    protected override void Appear()
    {
        base.Appear();
        Rig.Transform.LocalScale = size;
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "Init") Run(ref attackTask, AttackEvery(Need<float>(tree, "攻击间隔"), Sling));
    }

    protected override void Die(NFDestroyEvent? e)
    {
        Rig.Play(DeathTrack, "die1")?.Speed = 2;
        // Effect, place and life are read now, because after the wait the unit may stand elsewhere
        // with another life.
        NFFight.current?.StartRoutine(ShowDeath(EffectNamed("die"), unit.Transform.Position, unit.Life));
    }

    /// <summary>Somebody else may have the body by then.</summary>
    IEnumerator ShowDeath(string? effect, Vector3 place, Lifetime life)
    {
        yield return new WaitSeconds(DeathTime);
        if (life.Alive) Rig.Transform.LocalScale = default;
        Links.Play(effect, place);
    }

    float Sling(NFUnitInfo target)
    {
        unit.NoticeToTreeEvent("NormalAttack", target.heartPosition);
        Rig.Play(ActionTrack, "Skill1_1");
        Rig.Queue(ActionTrack, "Skill1_3");
        Rig.QueueNothing(ActionTrack);
        return 0;
    }
}
