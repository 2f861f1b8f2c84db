/*
 * Chooses what a step's banner shows; the caption's types fix its parameters, so BOSS_STEP takes
 * one float and ENDSTEP takes none.
 */
namespace Keepfall.Game;

/// <summary>What the title of a step shows besides its text.</summary>
public enum PVEStepShowType
{
    [PVEJudgeType("不显示该阶段")] NONE,
    [PVEJudgeType("只显示提示")] SHOWTITLE,
    [PVEJudgeType("杀死指定名字{1}的目标{2}个", typeof(string), typeof(int))] KILL_ENEMY,
    [PVEJudgeType("杀死指定组{1}的目标{2}个", typeof(string), typeof(int))] KILL_ZONE_ENEMY,
    [PVEJudgeType("持续{1}时间", typeof(float))] TIMEOVER,
    [PVEJudgeType("Boss:{1}出场", typeof(string))] BOSS,
    [PVEJudgeType("最终阶段")] ENDSTEP,
    [PVEJudgeType("Boss阶段:血线比率{1}", typeof(float))] BOSS_STEP,
}
