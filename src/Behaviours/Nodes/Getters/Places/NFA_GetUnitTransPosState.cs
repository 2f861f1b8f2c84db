namespace Keepfall.Game;

/// <summary>Reads whether a unit is following a path, and at which of its points it is.</summary>
public sealed class NFA_GetUnitTransPosState : NFInstantAction
{
    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? unitName;
    [NFWrites<bool>] public string? transPosState;
    [NFWrites<int>] public string? transPosIndex;

    protected override void Run(object? arg)
    {
        var target = UnitAtOrOwn(unitName);
        if (target is not NFColliderUnit { trans: { } motion })
        {
            var fault = target switch { null => "获取不到单位", NFColliderUnit => "单位必须有NFTransform组件", _ => "单位必须继承自NFColliderUnit" };
            Log.Error("NFA_GetUnitTransPosState:" + fault);
            return;
        }
        Write(transPosState, motion.posList is { } path && (motion.posListLoop || motion.posIndex < path.Count));
        Write(transPosIndex, motion.posIndex);
    }
}
