namespace Keepfall.Game;

/// <summary>The listened unit, or a projectile, buff or area of its own, deals a critical hit. Can also turn a normal hit into a critical one.</summary>
public sealed class NFT_OnCreatorAtkCritucal : EventTrigger<NFUnitInfo, NFAttackEvent>
{
    [NFReads<NFUnitInfo>] public string? listenUnit;
    [NFWrites<NFUnitInfo>] public string? getFromUnit, getToUnit;

    /// <summary>Chance to make a hit critical, 0 to 1.</summary>
    [NFFormula] public string? cirtRate;

    /// <summary>Passes only for hits that this trigger made critical.</summary>
    [NFParam] public bool checkSelf;

    protected override NFUnitInfo? FindSource() => InfoOf(listenUnit) ?? Source ?? unit.GetInfo();

    protected override bool Concerns(NFAttackEvent attack)
    {
        SetData(getFromUnit, attack.from);
        SetData(getToUnit, attack.target);
        if (attack.isCrit) return !checkSelf;
        attack.isCrit = !cirtRate.IsNullOrEmpty() && tree.GetExpressionVal(cirtRate) > NFFight.Chance;
        return attack.isCrit;
    }

    protected override void Listen(NFUnitInfo source) => source.OnCreatorAttackUnit += Handler;

    protected override void Unlisten(NFUnitInfo source) => source.OnCreatorAttackUnit -= Handler;
}
