namespace Keepfall.Game;

/// <summary>Reads a unit's health. For a unit that has none or is gone it writes nothing.</summary>
public sealed class NFA_GetHPState : NFInstantAction
{
    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? targetUnitName;
    [NFWrites<float>] public string? nowHP, maxHP, sealHP;

    /// <summary>Receives health over maximum health, 0 to 1.</summary>
    [NFWrites<float>] public string? rateHP;

    protected override void Run(object? arg)
    {
        if (UnitAtOrOwn(targetUnitName) is not NFHarmableUnit target) return;
        Write(nowHP, target.hp);
        Write(maxHP, target.maxHp);
        Write(rateHP, target.hp / target.maxHp);
        Write(sealHP, target.SealedHp);
    }
}
