namespace Keepfall.Game;

/// <summary>The listened unit, or one that it answers for, makes a critical hit. Some hits become critical by this.</summary>
public sealed class NFT_OnCreatorAtkCritucal : EventTrigger<NFUnitInfo, NFAttackEvent>
{
    [NFReads<NFUnitInfo>] public string? listenUnit;
    [NFWrites<NFUnitInfo>] public string? getFromUnit, getToUnit;

    /// <summary>The chance of a hit to become critical, up to 1.</summary>
    [NFFormula] public string? cirtRate;

    /// <summary>Only hits that it has made critical open the way.</summary>
    [NFParam] public bool checkSelf;

    protected override NFUnitInfo? FindSource() => InfoOf(listenUnit) ?? Source ?? unit.GetInfo();

    protected override bool Concerns(NFAttackEvent attack)
    {
        SetData(getFromUnit, attack.from);
        SetData(getToUnit, attack.target);
        if (attack.isCrit) return !checkSelf;
        return attack.isCrit = !cirtRate.IsNullOrEmpty() && tree.GetExpressionVal(cirtRate) > NFFight.Chance;
    }

    protected override void Listen(NFUnitInfo source) => source.OnCreatorAttackUnit += Handler;

    protected override void Unlisten(NFUnitInfo source) => source.OnCreatorAttackUnit -= Handler;
}
