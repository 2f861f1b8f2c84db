/*
 * Answers an opponent's skill either with a cast, in WaitAttackOrDefend, or with movement, in
 * WaitDodge. Both wait for the units of that skill to appear in a list of aiTarget, act while some
 * are left, and then clear the list and their own state. During a cast answer currentSkillState is
 * Ban, which keeps AIActiveUseSkill from starting a sequence; a dodge leaves that state alone.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The routines that carry an answer out.</summary>
public sealed partial class AIResponsePlayerSkills
{
    /// <summary>Seconds to wait for the first unit that the opponent's skill creates.</summary>
    const float UnitsDue = 3;

    /// <summary>Seconds that a dodge lasts at most, and an answer without a cast.</summary>
    const float Patience = 10;

    /// <summary>The skill chosen as the answer; null once the hero has cast it.</summary>
    NFSkillInfo? competeSkillInfo;

    /// <summary>
    /// Setting the field to null is the signal that ends the inner loop of Answer; a try that the
    /// hero refuses leaves it set.
    /// </summary>
    void OnOwnSkill(NFUseSkillEvent use)
    {
        if (use.skillId == competeSkillInfo?.id) competeSkillInfo = null;
    }

    IEnumerator WaitAttackOrDefend(int skillId, bool isAttack)
    {
        currentSkillState = SkillState.Ban;
        targetPlayerSkillID = skillId;
        checkUseSkillTime = Now;
        foreach (var step in Answer(isAttack)) yield return step;
        // Reached however Answer ends, since its yield break leaves only the inner iterator.
        // Without it the state would stay at Ban.
        EndAnswer();
    }

    /// <summary>A defence is cast once; attacks go on while the opponent's units are there.</summary>
    IEnumerable<object?> Answer(bool isAttack)
    {
        var units = aiTarget.TargetUnits;
        var areGone = () => !units.Any;
        // Chosen before the waits, so the loop below checks again that the skill is still on the
        // panel.
        var candidates = NFAITool.Shuffled(aiData.Panel.Where(skill => AnswersAs(skill, isAttack ? AISkillTool.DAMAGE : AISkillTool.DEFEND)));
        if (candidates.Count == 0) yield break;
        foreach (var step in Pause(UnitsDue, () => units.Any)) yield return step;
        // If no unit came in time, areGone already holds and the loop below is skipped.
        foreach (var step in Pause(Difficulty.ResponseDelayTime, areGone)) yield return step;
        while (units.Any)
        {
            var skill = competeSkillInfo = AISkillTool.GetRightSkillInfo(candidates, aiRole)!;
            var giveUp = Now + Patience;
            while (competeSkillInfo is not null)
            {
                if (!units.Any || Now > giveUp || aiData.OnPanel(skill.id) is null) yield break;
                // The target is drawn anew at each try, while the aim is worked out only at the
                // release, so a charged skill follows a moving target.
                if (CanRelease(skill) && aiTarget.GetCompeteRandomTarget(skill, isAttack)?.GetInfo() is { } target)
                    foreach (var step in CastOrCharge(skill, () => GetTargetWhenDefend(target))) yield return step;
                yield return null;
            }
            if (!isAttack) yield break;
            foreach (var step in Pause(Rng.Range(2f, 4), areGone)) yield return step;
        }
    }

    /// <summary>
    /// A mirror skill in the legend slot counts as attack and defence alike.
    /// </summary>
    bool AnswersAs(NFSkillInfo skill, int strategyType) =>
        !AISkillReleaseCondition.IsNeverCast(skill.id)
            && (AISkillTool.GetParentType(skill.id) == strategyType || SkillTypeCollection.IsMirror(skill.id) && skill == aiData.Legend);

    /// <summary>
    /// Falls back to the general aim when the target is gone or at an angle that the hero can't
    /// shoot at.
    /// </summary>
    Vector2 GetTargetWhenDefend(NFUnitInfo target) =>
        aiTarget.TargetUnits.Any && !NFUnitInfoTools.CheckNoneOrDes(target) && AISkillTool.IsAngleCorrect(HeartOf(target.unit!), aiRole, isCommonAttack: false)
            ? HeartOf(target.unit!)
            : GetUseSkillPos();

    void EndAnswer()
    {
        aiTarget.TargetUnits.Clear();
        competeSkillInfo = null;
        currentSkillState = SkillState.Can;
        targetPlayerSkillID = NoSkill;
    }

    IEnumerator WaitDodge(int skillId)
    {
        var arrows = aiTarget.TargetDodgeUnits;
        var areGone = () => !arrows.Any;
        dodgeTargetSkillID = skillId;
        checkDodgeSkillTime = Now;
        aiMoveStrategy.DodgeBegin();
        foreach (var step in Pause(UnitsDue, () => arrows.Any)) yield return step;
        if (SkillTypeCollection.slowArrowSkillIDs.Contains(skillId))
        {
            yield return null;
            if (arrows.First is { } arrow)
            {
                // Horizontal distance over horizontal speed: 12 units at 6 a second give 2
                // seconds, and a rate of .5 makes the hero wait 1. DELTA is the least speed used,
                // for shots that fly straight up or down, and Patience caps the long wait that
                // follows.
                var flight =
                    MathF.Abs(HeartOf(aiRole).X - arrow.Transform.Position.X) / MathF.Max(MathF.Abs(AISkillTool.VelocityOf(arrow).X), NFAIConstants.DELTA);
                foreach (var step in Pause(MathF.Min(Difficulty.GetWaitSlowArrowRate() * flight, Patience), areGone)) yield return step;
            }
        }
        // The shots may have gone during the wait, and then no move is needed.
        if (arrows.Any) aiMoveStrategy.StartDodgeMove(skillId);
        foreach (var step in Pause(Patience, areGone)) yield return step;
        EndDodge();
    }

    void EndDodge()
    {
        // With no dodge under way a call does nothing, so DodgeEnd isn't repeated for one
        // DodgeBegin.
        if (dodgeTargetSkillID == NoSkill) return;
        aiMoveStrategy.DodgeEnd();
        aiTarget.TargetDodgeUnits.Clear();
        dodgeTargetSkillID = NoSkill;
    }
}
