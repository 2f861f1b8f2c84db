namespace Keepfall.Game;

/// <summary>Reacts to the opponent's skills with an attack, a defence or a dodge. It also runs the targets and the hero's own sequences.</summary>
public sealed partial class AIResponsePlayerSkills : AICaster
{
    const int NoSkill = -1;

    [RunTime] public SkillState currentSkillState;

    /// <summary>It never answers with a skill.</summary>
    [RunTime] public bool isOnlyDodge;

    /// <summary>The fight time of the last decision whether to attack, and the seconds until the next.</summary>
    [RunTime] public float lastCheckTime, checkInterval;

    /// <summary>The fight times at which the running answer and the running dodge began.</summary>
    float checkUseSkillTime, checkDodgeSkillTime;

    /// <summary>The opponent's skill that is being answered, and the one that is being dodged.</summary>
    [RunTime] public int targetPlayerSkillID { get; private set; } = NoSkill;
    [RunTime] public int dodgeTargetSkillID { get; private set; } = NoSkill;

    public WeightController weightController => field ??= Object.GetOrAdd<AIWeight>().WeightController;

    bool IsMoveBanned => aiMoveStrategy.currentMoveState == MoveState.Ban;

    /// <summary>Ends a sequence or a check, and draws the time until the next check.</summary>
    public void AttackEnd()
    {
        currentSkillState = SkillState.Can;
        lastCheckTime = Now;
        checkInterval = Difficulty.Interval;
    }

    public bool CanFission() => currentSkillState == SkillState.Can;

    public bool IsAnswering(int skillId) => skillId == targetPlayerSkillID && Now <= checkUseSkillTime + AITarget.CollectTime;

    public bool IsDodging(int skillId) => skillId == dodgeTargetSkillID && Now <= checkDodgeSkillTime + AITarget.CollectTime;

    protected override void Begin()
    {
        currentSkillState = SkillState.Can;
        checkInterval = Difficulty.Interval;
        Include(aiTarget, Object.GetOrAdd<AIActiveUseSkill>());
        ListenToSkills(playerRole, OnPlayerUseSkill);
        ListenToSkills(aiRole, OnOwnSkill);
        ListenToStarts(NFArrowManager.current, OnArrowStart);
        Duty.OnEnd(EndAnswer);
        Duty.OnEnd(EndDodge);
    }

    void OnPlayerUseSkill(NFUseSkillEvent use)
    {
        var busy = currentSkillState == SkillState.Ban;
        if (busy && IsMoveBanned || GetWeightCollection(use.skillId) is not { } answers) return;
        BaseWeight? answer;
        if (busy || isOnlyDodge || aiRole.CantSkillState || !IsAnyAttackOrDefendSkillCanUse()) answer = answers.GetWeightByType(WeightType.Dodge);
        else if (IsMoveBanned || IsHeld) answer = weightController.Draw(answers.weights.Where(static one => one.Type != WeightType.Dodge));
        else answer = weightController.Draw(answers.weights);
        if (answer is not null && SwitchLogic(answer.Type, use.skillId)) answers.Sort(answer);
    }

    /// <summary>Normal attacks and legend skills get no answer.</summary>
    WeightCollection? GetWeightCollection(int skillID) =>
        skillID == 0 || skillID == playerRole!.attackSkillId || playerRole.skillInfos is [var legend, ..] && legend.id == skillID
            ? null
            : weightController.GetWeightCollection(AISkillTool.GetParentType(skillID), AISkillTool.GetChildType(skillID));

    bool IsAnyAttackOrDefendSkillCanUse() =>
        aiData.Panel.Any(skill => AISkillTool.GetParentType(skill.id) is AISkillTool.DAMAGE or AISkillTool.DEFEND && CanRelease(skill));

    /// <summary>Starts an answer; false when it isn't possible now.</summary>
    bool SwitchLogic(WeightType answer, int skillId)
    {
        var isAttack = answer == WeightType.Attack;
        var isPossible = answer == WeightType.Dodge
            ? CanDodge(skillId)
            : CanSkill() && !(isAttack && SkillTypeCollection.quickMultipleSkillIDs.Contains(skillId));
        if (isPossible) Run(answer == WeightType.Dodge ? WaitDodge(skillId) : WaitAttackOrDefend(skillId, isAttack));
        return isPossible;
    }

    bool CanDodge(int skillId) =>
        !IsMoveBanned && AISkillTool.IsClassified(skillId, NFAIConstants.ARROW)
            && (skillId == playerRole!.bigSkillId || AISkillTool.GetAssistType(skillId) != 0);

    bool CanSkill() => currentSkillState == SkillState.Can && aiTarget.TargetCastleComponent is null;

    void OnArrowStart(NFArrow arrow)
    {
        if (dodgeTargetSkillID == NoSkill || arrow.team != playerRole?.team || !IsDodging(AISkillTool.SkillOf(arrow))) return;
        Run(aiMoveStrategy.WaitCalculate(arrow, AISkillTool.GetAssistType(dodgeTargetSkillID), arrow.GetDefP("attack", 0f)));
    }
}
