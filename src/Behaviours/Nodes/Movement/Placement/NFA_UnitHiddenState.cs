namespace Keepfall.Game;

/// <summary>Hides a unit or shows it again.</summary>
public sealed class NFA_UnitHiddenState : NFInstantAction
{
    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? unitName;

    /// <summary>True hides.</summary>
    [NFParam] public bool state;

    protected override void Run(object? arg)
    {
        if (state) UnitAtOrOwn(unitName)?.Hidden(null);
        else UnitAtOrOwn(unitName)?.Show();
    }
}
