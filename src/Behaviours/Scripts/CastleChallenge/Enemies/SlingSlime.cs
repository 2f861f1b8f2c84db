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

    protected override StartZAttribute? StartZ => new(1, 1);

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "Init") Run(ref attackTask, AttackEvery(Need<float>(tree, "攻击间隔"), Sling));
    }

    protected override void Die(NFDestroyEvent? e)
    {
        Rig.Play(DeathTrack, "die1")?.Speed = 2;
        NFFight.current?.StartRoutine(ShowDeath(EffectNamed("die"), unit.Transform.Position));
    }

    static IEnumerator ShowDeath(string? effect, Vector3 place)
    {
        yield return new WaitSeconds(DeathTime);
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
