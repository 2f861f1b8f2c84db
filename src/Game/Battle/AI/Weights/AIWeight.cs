/*
 * Builds a hero's attack, defend and dodge weights from its config row on waking, then adds the
 * weight of each skill on the AI panel. A later skill swap adjusts the same controller by
 * difference instead of rebuilding it, so earlier resets and scalings carry on into the new
 * values.
 */
namespace Keepfall.Game;

/// <summary>Owns a hero's weights and adds those of the skills on its panel.</summary>
public sealed class AIWeight : Component
{
    [RunTime] public WeightController WeightController { get; private set; } = null!;

    AIData aiData => Object.GetOrAdd<AIData>();

    /// <summary>Multiplies the weight of attacking unprompted.</summary>
    public void ResetActiveWeight(float rate) => WeightController.activeAttackWeight *= rate;

    public void ResetDodgeWeight(float value) => WeightController.responseWeight[WeightType.Dodge] = value;

    public void ResetDefendWeight(float value) => WeightController.responseWeight[WeightType.Defend] = value;

    public void CalculateWeightAfterFission(int replaceSkillId, int readyFissionSkillId)
    {
        ChangeWeight(replaceSkillId, -1);
        ChangeWeight(readyFissionSkillId, 1);
        // Comes after both changes: zeroing first and then subtracting a removed damage skill's
        // weight of 5 would leave -5. It checks the panel as it stands now, not the two ids.
        ClearUnbackedWeights();
    }

    protected override void OnWake()
    {
        WeightController = new(GamePara.GetHeroConfig(Get<NFRole>()!.roleid)!);
        foreach (var skill in aiData.Panel) ChangeWeight(skill.id, 1);
        ClearUnbackedWeights();
    }

    void ChangeWeight(int skillId, int addOrReduce)
    {
        // Swapping a skill of weight 5 for one of 8 in the same category nets +3.
        var change = addOrReduce * AISkillTool.GetWeight(skillId);
        switch (AISkillTool.GetParentType(skillId))
        {
            // A damage skill raises both unprompted attacks and attacking as an answer; types
            // without a case change nothing.
            case AISkillTool.DAMAGE:
                WeightController.activeAttackWeight += change;
                WeightController.responseWeight[WeightType.Attack] += change;
                break;
            case AISkillTool.DEFEND:
                WeightController.responseWeight[WeightType.Defend] += change;
                break;
        }
    }

    /// <summary>Sets the weight of attacking and of defending to 0 when no panel skill can do it.</summary>
    void ClearUnbackedWeights()
    {
        // Zeroing also drops the hero's own base share, not only what skills added.
        if (!aiData.CurDefendSkillInfos.Any()) ResetDefendWeight(0);
        if (aiData.Panel.Any(static skill => AISkillTool.IsDamage(skill.id))) return;
        WeightController.activeAttackWeight = 0;
        WeightController.responseWeight[WeightType.Attack] = 0;
    }
}
