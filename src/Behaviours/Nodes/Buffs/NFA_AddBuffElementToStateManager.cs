namespace Keepfall.Game;

/// <summary>Adds the node's buff to the target as one timed layer of a buff state. When that isn't possible, the node's unit is destroyed.</summary>
public sealed class NFA_AddBuffElementToStateManager : NFInstantAction
{
    [NFParam] public BuffStateManager.BuffStateType buffStateType;
    [NFReads<NFUnitInfo>] public string? addTargetUnit;

    /// <summary>Seconds.</summary>
    [NFFormula] public string? stateTime;

    /// <summary>Shown above the target and on its body; only the state's first layer sets them.</summary>
    [NFParam(NFIDType.Effect)] public string? effectName, bodyEffectName;

    protected override void Run(object? arg)
    {
        if (!stateTime.IsNullOrEmpty() && unit is NFBuff buff && UnitAt(addTargetUnit)?.Get<BuffStateManager>() is { } states)
            states.AddBuff(buffStateType, buff, Evaluate(stateTime), effectName, bodyEffectName);
        else BuffStateManager.DestroyBuff(unit);
    }
}
