using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Casts skills unprompted: decides when, takes a sequence from the combos and plays it.</summary>
public sealed class AIActiveUseSkill : AICaster
{
    /// <summary>Checks in a row that may pass without an attack.</summary>
    const int MAX_NO_ATTACK_TIMES = 3;

    /// <summary>From this much energy on it never holds back.</summary>
    const float AmpleEnergy = 8;

    /// <summary>Seconds after which a sequence is dropped: waiting for energy and cooldowns, and trying a skill that the hero refuses.</summary>
    const float LongestWait = 25, LongestRefusal = 3;

    int noAttackTimes;

    /// <summary>Asks for a jump before a projectile skill.</summary>
    public event QelEvent? Jump;

    /// <summary>Ids of the running sequence's skills that haven't been cast yet.</summary>
    public List<int> NeedReleaseSkillIDs { get; } = [];

    AIResponsePlayerSkills aiSkill => field ??= Get<AIResponsePlayerSkills>()!;

    /// <summary>What it casts on the spot, outside any sequence: a card taken from the opponent, and wings for the shots in flight.</summary>
    NFSkillInfo? Chance
    {
        get
        {
            for (var slot = 0; slot < AIData.PanelSize; slot++)
                if (aiData.CardAt(slot) is { } skill && IsChance(skill)) return skill;
            return null;
        }
    }

    bool IsDisabled => aiRole.VertigoState || aiRole.GetStatusP<bool>(NFUnit.StatusType.CHANGESHEEP);

    /// <summary>Seconds before a later skill of a sequence.</summary>
    public static float GetComboDelayTime(int lastSkillID, int currentSkillID, int firstSkillID) => (currentSkillID, lastSkillID, firstSkillID) switch
    {
        (80032, _, _) => Rng.Range(0, .1f),
        (80030, 80013, _) => Rng.Range(4f, 6),
        (80030, 80010, _) => Rng.Range(2.5f, 4),
        (_, _, SkillTypeCollection.Copier) => Rng.Range(1, 2.5f),
        _ => Rng.Range(.6f, 1.5f),
    };

    protected override void Begin()
    {
        NeedReleaseSkillIDs.Clear();
        ListenToSkills(aiRole, use => NeedReleaseSkillIDs.Remove(use.skillId));
        Every(10, Check, static () => FightIsOn);
    }

    void Check()
    {
        if (IsExploring && playerRole is null && aiTarget.PveMonster is null) return;
        if (aiRole.CantSkillState || aiRole.CantBigSkillState || aiRole.IsStoraging || aiSkill.currentSkillState == SkillState.Ban) return;
        if (Chance is { } skill) Run(CastOrCharge(skill, GetUseSkillPos).GetEnumerator());
        else if (aiTarget.IsDangerousServantsPassOriginal()) UseComboSkill(forceUseSkill: true);
        else if (Now - aiSkill.lastCheckTime >= aiSkill.checkInterval) DetailAttack();
    }

    bool IsChance(NFSkillInfo skill) =>
        (skill.banMarge || AISkillReleaseCondition.Of(skill.id) == AISkillReleaseCondition.ConditionType.OwnShot)
            && CanRelease(skill) && AISkillReleaseCondition.CanSkillRelease(skill.id, aiRole);

    void DetailAttack()
    {
        var weights = aiSkill.weightController;
        var attacks = Rng.Unit < weights.GetActiveAttackRate() || aiTarget.TargetCastleComponent is not null || noAttackTimes >= MAX_NO_ATTACK_TIMES
            || aiRole.energy >= MathF.Min(AmpleEnergy, aiData.CurrentSkillsCost);
        noAttackTimes = attacks ? 0 : noAttackTimes + 1;
        if (!attacks)
        {
            aiSkill.AttackEnd();
            return;
        }
        aiTarget.CalculateAttackCastleRate(weights);
        UseComboSkill(forceUseSkill: aiTarget.TargetCastleComponent is not null);
    }

    void UseComboSkill(bool forceUseSkill)
    {
        if (Get<ComboController>()?.GetCurrentRandomCombo(forceUseSkill) is not { } skills)
        {
            aiSkill.AttackEnd();
            return;
        }
        aiSkill.currentSkillState = SkillState.Ban;
        NeedReleaseSkillIDs.AddRange(skills);
        Run(Combo());
    }

    IEnumerator Combo()
    {
        foreach (var step in PlaySequence()) yield return step;
        NeedReleaseSkillIDs.Clear();
        aiSkill.AttackEnd();
    }

    IEnumerable<object?> PlaySequence()
    {
        var first = NeedReleaseSkillIDs[0];
        var skills = NeedReleaseSkillIDs.ConvertAll(id => aiData.OnPanel(id)!);
        foreach (var step in Pause(Difficulty.ActiveDelayTime)) yield return step;
        // Another behaviour may cast one of them meanwhile, which takes it off the list.
        Predicate<NFSkillInfo> isDone = skill => !NeedReleaseSkillIDs.Contains(skill.id);
        var giveUp = Now + LongestWait;
        while (!AISkillTool.CanReleaseAllSkills(skills, aiRole))
        {
            if (Now > giveUp) yield break;
            yield return null;
            skills.RemoveAll(isDone);
        }
        HashSet<int> prepared = [];
        var previous = -1;
        while (NeedReleaseSkillIDs is [var id, ..])
        {
            if (prepared.Add(id))
            {
                foreach (var step in Pause(id == first ? 0 : GetComboDelayTime(previous, id, first))) yield return step;
                foreach (var step in JumpBefore(id)) yield return step;
            }
            var left = NeedReleaseSkillIDs.Count;
            giveUp = Now + LongestRefusal;
            while (NeedReleaseSkillIDs.Count == left && NeedReleaseSkillIDs.Contains(id))
            {
                if (Now > giveUp || aiData.OnPanel(id) is not { } skill || AISkillTool.IsSkillBan(skill, aiRole)) yield break;
                if (AISkillReleaseCondition.Of(id) == AISkillReleaseCondition.ConditionType.Air && IsGrounded) aiMoveStrategy.RestartJumpRoutine(0, 0);
                foreach (var step in CastOrCharge(skill, () => AimOf(id))) yield return step;
                if (AISkillTool.IsStorageSkill(id) && (!CanRelease(skill) || aiRole.CantSkillState || IsDisabled)) yield break;
                yield return null;
            }
            previous = id;
        }
    }

    /// <summary>A held opponent can't dodge, so skills aim straight at it.</summary>
    Vector2 AimOf(int skillId) =>
        !AISkillTool.IsStorageSkill(skillId) && playerRole is { IsHoldState: true } or { IsSelfHoldState: true } ? PlayerHeart : GetUseSkillPos();

    /// <summary>Ends near the top of the jump.</summary>
    IEnumerable<object?> JumpBefore(int skillId)
    {
        if (Jump is null || !CanJump(skillId)) yield break;
        Jump();
        yield return null;
        var slowEnough = Rng.Range(.1f, 3);
        while (aiRole.trans!.speed.Y > slowEnough) yield return null;
    }

    bool CanJump(int skillId) =>
        aiMoveStrategy.IsNotDodge() && IsGrounded && !IsHeld && !IsDisabled && AISkillTool.IsDamage(skillId)
            && AISkillTool.IsClassified(skillId, NFAIConstants.ARROW);
}
