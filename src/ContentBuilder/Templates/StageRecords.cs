/*
 * Pairs each type value of a stage component with the data that belongs to it, and lets
 * StageText.FindMistake judge the pair. The switch decides which pairs a component has, and one of
 * another type has none.
 */
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The rules of a stage have the parameters that their captions ask for.</summary>
public sealed class StageRecords : ITemplateCheck
{
    /// <summary>
    /// A null from FindMistake stands for no mistake, and OfType drops it. The parameter of a
    /// PVEEnemyStepUpStruct change is one string split at commas, so "3,5" is judged as "3" and
    /// "5".
    /// </summary>
    public IEnumerable<string> Check(object built, SceneObject owner) => (built switch
    {
        PVEJudgeSetting rules => [StageText.FindMistake(rules.PVEJudgeType, rules.pveJudgeDatas)],
        JudgeStep step => [StageText.FindMistake(step.PVEJudgeStepType, step.pveJudegeStepDatas)],
        StepTitleShow title => [StageText.FindMistake(title.pVEStepShowType, title.datas)],
        PVEStepMove move =>
            [StageText.FindMistake(move.stepMoveType, move.stepMoveDatas), StageText.FindMistake(move.pVEStepTriggerType, move.stepTriggerDatas)],
        PVEEnemyStepUpStruct changes => changes.Changes.Select(static change => StageText.FindMistake(change.Change, change.Parameter.Split(','))),
        PVEEnemySetting enemy =>
        [
            StageText.FindMistake(enemy.FarmImmediateType, enemy.immediateTypeData),
            StageText.FindMistake(enemy.farmWaveRunStepType, enemy.farmWaveRunStepDatas),
        ],
        _ => (IEnumerable<string?>)[],
    }).OfType<string>();
}
