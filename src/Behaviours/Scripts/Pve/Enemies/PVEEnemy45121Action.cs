using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The bat caller: casts his skill whenever his trees allow it.</summary>
[Needs(MayAttack)]
public sealed class PVEEnemy45121Action : StageEnemyScript
{
    const string MayAttack = "能攻击";
    const int Call = 45120;

    /// <summary>Seconds to the first call, and from one to the next.</summary>
    const float First = 3.5f, Pause = 2;

    const float LongestDelay = .4f, Ready = .5f, WindUp = .2f, Recovery = .9f;

    StateAnimator? animator;
    Routine? mainCoro;

    /// <summary>Casts one of a unit's skills at the first opposing hero, at once and free of charge.</summary>
    public static void UnitUseSkill(NFUnit u, int useSkillID)
    {
        if (u.team?.FirstOtherRole is not { } hero || u.skillInfos.FindLast(skill => skill.id == useSkillID) is not { } skill) return;
        u.UseSkillAtOnce(skill, hero.Transform.Position.XY());
    }

    protected override void Wake()
    {
        base.Wake();
        animator = Object.FindBelow<StateAnimator>(inactiveToo: true);
    }

    protected override void Begin()
    {
        unit.Transform.Right = -Vector3.UnitX;
        unit.AddLoadSkill(Call, unit.unitLevel, 0);
        Act(ref mainCoro, Live());
    }

    IEnumerator Live()
    {
        yield return Seconds(Rng.Range(0, LongestDelay));
        for (var wait = First; ; wait -= Time.Delta)
        {
            yield return null;
            if (wait >= 0 || !Need<bool>(MayAttack)) continue;
            yield return Seconds(Ready);
            animator?.Fire("attack");
            yield return Seconds(WindUp);
            UnitUseSkill(unit, Call);
            PlaySounds("attack");
            yield return Seconds(Recovery);
            wait = Pause;
        }
    }
}
