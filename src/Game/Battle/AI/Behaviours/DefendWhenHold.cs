/*
 * Looks every two steps for a projectile about to hit a held hero, picks one skill against it and
 * casts that skill step after step until it goes off or the hold ends. The routine and the cast
 * listener share targetInfo: the routine sets it, and the listener clears it when that very skill
 * is used, which ends the casting loop and starts the breather.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A rooted hero, which can't dodge, blocks a projectile with a skill.</summary>
public sealed class DefendWhenHold : SpecialBehaviour
{
    /// <summary>Seconds: how far ahead projectiles are predicted, and the pause between two defences.</summary>
    const float LookAhead = 2, Breather = 1;

    /// <summary>The chosen skill; null once it has gone off.</summary>
    NFSkillInfo? targetInfo;

    float lastUseSkillTime;

    bool IsJuexing => aiRole.ArousalState && aiRole.baseInfo.GetVal("awake_needs_no_guard", false);

    protected override void Begin()
    {
        ListenToSkills(aiRole, OnUseSkill);
        Run(Detail());
    }

    void OnUseSkill(NFUseSkillEvent use)
    {
        if (targetInfo is null || use.skillInfo != targetInfo) return;
        targetInfo = null;
        lastUseSkillTime = Now;
    }

    IEnumerator Detail()
    {
        while (true)
        {
            // The wait comes first so that each continue below still passes through a yield;
            // otherwise the loop would spin without end within one step.
            yield return Steps(2);
            if (!aiRole.IsHoldState || Now - lastUseSkillTime < Breather || IsJuexing) continue;
            if (AISkillTool.IsArrowDangerous(IncomingArrows(60003, 60027), Position, LookAhead)?.GetInfo() is not { } threat) continue;
            if (ChooseDefence(threat) is not var (skill, aim)) continue;
            targetInfo = skill;
            while (targetInfo is not null && aiRole.IsHoldState)
            {
                // The aim is a delegate, so its random offset and the opponent's position are
                // taken anew for each try.
                Cast(skill, aim());
                yield return null;
            }
        }
    }

    (NFSkillInfo Skill, Func<Vector2> Aim)? ChooseDefence(NFUnitInfo threat)
    {
        // The first kind with a usable skill wins; with none the result is null, and the routine
        // looks again two steps later.
        if (FirstUsable(aiData.CurDefendSkillInfos) is { } shield) return (shield, () => GetDefendPos(shield));
        if (FirstUsable(aiData.CurLineSingleArrowSkillInfos) is { } shot) return (shot, () => GetSingleArrowTargetPos(threat.position.XY()));
        if (FirstUsable(aiData.CurServantSkillInfos) is { } servant) return (servant, () => threat.position.XY());
        return FirstUsable(aiData.CurLineMultipleArrowSkillInfos) is { } volley ? (volley, () => PlayerHeart) : null;
    }

    /// <summary>A little in front of the hero.</summary>
    Vector2 GetDefendPos(NFSkillInfo skill) => ClampX(skill, new(HeartOf(aiRole).X - Side * Rng.Range(1f, 5), (HeartOf(aiRole).Y + PlayerHeart.Y) / 2));

    Vector2 GetSingleArrowTargetPos(Vector2 arrow) => AISkillTool.IsAngleCorrect(arrow, aiRole, isCommonAttack: false) ? arrow : PlayerHeart;
}
