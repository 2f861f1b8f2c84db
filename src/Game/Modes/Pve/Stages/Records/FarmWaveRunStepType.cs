namespace Keepfall.Game;

/// <summary>The steps of a stage in which an enemy comes.</summary>
public enum FarmWaveRunStepType
{
    [FarmType("无阶段限制")] NONE,
    [FarmType("大于等于指定阶段{1}时", typeof(int))] MORE,
    [FarmType("小于等于指定阶段{1}时", typeof(int))] LESS,
    [FarmType("在阶段{1}和阶段{2}之间时", typeof(int), typeof(int))] BETWEEN,
    [FarmType("在阶段组{1}之间时,格式[A],[B];[C],[D]", typeof(string))] BETWEENS,
}
