/*
 * Names the changes a step can make, with the parameter types of each; StageEnemy splits the text
 * at commas and applies them.
 */
namespace Keepfall.Game;

/// <summary>What a step of a stage changes in an enemy.</summary>
public enum PVEEnemyStepUpType
{
    [FarmType("增加攻击力(百分比)", typeof(float))] ADD_ATTACK,
    [FarmType("增加防御力(百分比)", typeof(float))] ADD_DEFENCE,
    [FarmType("减少CD比率(百分比)", typeof(float))] DEC_CD,
    /// <summary>
    /// With 7,20 the 冷却 of skill 7 is set to 1 - 20 / 100 = 0.8.
    /// </summary>
    [FarmType("指定技能CD减少比率(百分比)", typeof(int), typeof(float))] DEC_CD_SKILL,
    [FarmType("启动指定技能", typeof(int))] START_SKILL,
    [FarmType("停止指定技能", typeof(int))] STOP_SKILL,
    [FarmType("增加血量(百分比)", typeof(float))] ADD_HP,
    [FarmType("修改技能发射次数", typeof(int), typeof(int))] CHG_SKILL_SHORT,
    [FarmType("设置技能参数", typeof(int), typeof(string), typeof(float))] SET_SKILL_PARAM,
}
