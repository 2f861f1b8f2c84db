namespace Keepfall.Game;

/// <summary>What ends a step of a stage. A group is the <see cref="PVEEnemySetting.farmZone"/> of its enemies.</summary>
public enum PVEJudgeStepType
{
    [PVEJudgeType("未设定")] NONE,
    [PVEJudgeType("杀死指定名字{1}的目标{2}个", typeof(string), typeof(int))] KILL_ENEMY,
    [PVEJudgeType("指定名字{1}目标的血量小于指定{2}百分比", typeof(string), typeof(float))] HPLESSTHON,
    [PVEJudgeType("杀死指定组{1}的目标{2}个", typeof(string), typeof(int))] KILL_ZONE_ENEMY,
    [PVEJudgeType("杀死指定组{1}目标{2}个或超过{3}时间", typeof(string), typeof(int), typeof(float))] KILL_ZONE_ENEMY_OR_TIMEOVER,
    [PVEJudgeType("超过{1}时间", typeof(float))] TIMEOVER,
}
