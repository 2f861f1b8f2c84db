namespace Keepfall.Game;

/// <summary>Which living enemies count for the limit that holds an enemy back.</summary>
public enum FarmCheckCountType
{
    [FarmType("不做检查")] NOTCHECK,
    [FarmType("检查自己波次内")] CHECKWAVE,
    [FarmType("检查组")] CHECKZONE,
    [FarmType("检查场景")] CHECKSCENE,
}
