/*
 * Listens to the opponent's casts and, when its ultimate is marked "guard", runs a routine that
 * waits out a random reaction time and then tries a defence every 12 steps. A usable defence skill
 * comes first; projectiles are a fallback against ultimates marked "shoot" only. Another matching
 * cast replaces the running routine.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Answers some of the opponents' ultimates with defence skills and projectiles, for five seconds after the cast.</summary>
public sealed class DefendBigSkill : SpecialBehaviour
{
    const float Window = 5;

    QelRoutine? detailCoro;

    protected override void Begin() => ListenToSkills(playerRole, use =>
    {
        if (use.skillId == playerRole!.bigSkillId && SkillTypeCollection.Is(use.skillId, "guard")) Restart(ref detailCoro, Detail(use.skillId));
    });

    IEnumerator Detail(int ultimate)
    {
        // The window counts from the cast, so the reaction pause uses part of it: after 1.2
        // seconds, about 3.8 remain.
        var end = Now + Window;
        foreach (var step in Pause(SkillTypeCollection.Is(ultimate, "shoot") ? Rng.Range(.3f, .6f) : Rng.Range(.6f, 1.2f))) yield return step;
        while (Now <= end)
        {
            DefendPlayerBigSkill(ultimate);
            yield return Steps(12);
        }
    }

    void DefendPlayerBigSkill(int ultimate)
    {
        if (FirstUsable(aiData.CurDefendSkillInfos) is { } shield) CastAt(shield, SkillTypeCollection.Is(ultimate, "overhead") ? Overhead() : GetSeparatePos());
        else if (!SkillTypeCollection.Is(ultimate, "shoot")) return;
        else if (FirstUsable(aiData.CurLineSingleArrowSkillInfos) is { } shot) CastAt(shot, GetSeparatePos());
        else
            foreach (var volley in aiData.CurLineMultipleArrowSkillInfos.Where(CanRelease)) CastAt(volley, GetSeparatePos());
    }

    void CastAt(NFSkillInfo skill, Vector2 point) => Cast(skill, SkillTypeCollection.IsPlaced(skill.id) ? AITarget.ClampToMiddle(point) : point);

    /// <summary>
    /// Scaling the hero's x keeps the point between the middle of the field and the hero: x = 12
    /// with a draw of .5 gives 6.
    /// </summary>
    Vector2 Overhead() => new(Rng.Unit * aiRole.AttPos.Position.X, Rng.Range(5f, 10));

    /// <summary>Most of the way to the opponent.</summary>
    Vector2 GetSeparatePos() => Vector2.Lerp(HeartOf(aiRole), playerRole!.AttPos.Position.XY(), Rng.Range(.6f, .9f));
}
