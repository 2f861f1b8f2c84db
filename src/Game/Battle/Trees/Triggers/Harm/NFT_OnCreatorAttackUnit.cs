namespace Keepfall.Game;

/// <summary>The listened unit, or a projectile, buff or area of its own, attacks a unit.</summary>
public sealed class NFT_OnCreatorAttackUnit : AttackTrigger<NFUnitInfo>
{
    [NFWrites<NFUnitInfo>] public string? attackFromUnit;

    protected override NFUnitInfo? FindUnit() => InfoOf(listenUnitName) is { } info && info.unit.IsLive() ? info : null;

    protected override NFUnit? ListenedUnit(NFUnitInfo source) => source.unit;

    protected override void Write(NFAttackEvent attack)
    {
        base.Write(attack);
        SetDataToBBTree(attackFromUnit, attack.from);
    }

    protected override void Listen(NFUnitInfo source) => source.OnCreatorAttackUnit += Handler;

    protected override void Unlisten(NFUnitInfo source) => source.OnCreatorAttackUnit -= Handler;
}
