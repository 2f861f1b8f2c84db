/*
 * Names what can win a stage; each caption's types say how many parameters a value takes and in
 * which order.
 */
namespace Keepfall.Game;

/// <summary>What wins a stage.</summary>
public enum PVEJudgeType
{
    [PVEJudgeType("未设定")] NONE,
    [PVEJudgeType("杀死指定名字{1}的目标", typeof(string))] KILL_BOSS,
    /// <summary>
    /// Two parameters, each a comma-separated list: names, then numbers.
    /// </summary>
    [PVEJudgeType("杀死指定名字集合{1}的目标{2}个", typeof(List<string>), typeof(List<int>))] KILL_TARGETS,
    [PVEJudgeType("保护指定名字{1}的目标指定时间{2}", typeof(string), typeof(float))] PROTECT,
    [PVEJudgeType("坚持指定时间{1}", typeof(float))] HOLDON,
    [PVEJudgeType("到达指定阶段{1}指定时间后{2}(杀死指定名字集合{3}的目标{4}个)", typeof(int), typeof(float), typeof(List<string>), typeof(List<int>))]
    ARRIVESTEP,
}
