namespace Keepfall.Game;

/// <summary>What happens once as a step begins.</summary>
public enum PVEStepTriggerType
{
    [PVEJudgeType("无触发事件")] None,
    [PVEJudgeType("在指定位置{1}创建指定阵营{1}的召唤物{2}", typeof(System.Numerics.Vector2), typeof(TeamType), typeof(string))] CreateServant,
}
