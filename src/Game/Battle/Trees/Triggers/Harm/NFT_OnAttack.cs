/*
 * Listens to OnAttack of the unit that listenUnitName names, or of the tree's own unit when that
 * name is empty.
 */
namespace Keepfall.Game;

/// <summary>The listened unit attacks another.</summary>
public sealed class NFT_OnAttack : AttackTrigger<NFUnit>
{
    protected override NFUnit? FindUnit() => UnitOf(listenUnitName);

    protected override NFUnit ListenedUnit(NFUnit source) => source;

    protected override void Listen(NFUnit source) => source.OnAttack += Handler;

    protected override void Unlisten(NFUnit source) => source.OnAttack -= Handler;
}
