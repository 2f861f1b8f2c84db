namespace Keepfall.Game;

/// <summary>Raises a hero's maximum energy, or reads its maximum or current energy.</summary>
public sealed class NFA_OperationMaxEnergy : NFInstantAction
{
    public enum OperationType { 增加最大能量值, 获取最大能量值, 获取当前能量值 }

    [NFParam] public OperationType operationType;

    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? targetUnit;

    [NFFormula] public string? inValueInt;

    /// <summary>Receive the maximum and the current energy.</summary>
    [NFWrites<float>] public string? outValueInt, outValueFloat;

    protected override void Run(object? arg)
    {
        if (UnitAtOrOwn(targetUnit) is not NFRole hero) return;
        switch (operationType)
        {
            case OperationType.增加最大能量值:
                var more = (int)Evaluate(inValueInt);
                hero.energyMax += more;
                hero.energyMaxDefault += more;
                break;
            case OperationType.获取最大能量值: Write(outValueInt, hero.energyMax); break;
            case OperationType.获取当前能量值: Write(outValueFloat, hero.energy); break;
        }
    }
}
