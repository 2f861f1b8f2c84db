namespace Keepfall.Game;

/// <summary>What brings the next wave of an enemy forward. A group is a <see cref="PVEEnemySetting.farmZone"/>.</summary>
public enum FarmImmediateType
{
    [FarmType("无立即创建条件")] NONE,
    [FarmType("场景中指定名字{1}怪物数量小于{2}时", typeof(string), typeof(int))] CHECK_SCENE,
    [FarmType("波次中指定名字{1}怪物数量小于{2}时", typeof(string), typeof(int))] CHECK_WAVE,
    [FarmType("组中指定名字{1}怪物数量小于{2}时", typeof(string), typeof(int))] CHECK_ZONE,
    [FarmType("场景中只存在指定名字{1}的怪物时", typeof(string))] HAS_ONLY,
    [FarmType("波次指定名{1}怪物数小于{2}且组指定名{3}怪物数小于{4}时", typeof(string), typeof(int), typeof(string), typeof(int))] CHECK_WAVE_ZONE,
    [FarmType("到达指定阶段组{1}时立即创建", typeof(string))] GETTO_STEP,
}
