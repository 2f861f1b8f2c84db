/*
 * Ties the handler to OnHarm of the unit that listenUnit names, or of the tree's own unit without
 * a name; a unit that isn't harmable gives no source.
 */
namespace Keepfall.Game;

/// <summary>Base of the triggers for hits on a unit.</summary>
public abstract class HarmTrigger : EventTrigger<NFHarmableUnit, NFHarmEvent>
{
    [NFReads<NFUnitInfo>] public string? listenUnit;

    protected override NFHarmableUnit? FindSource() => UnitOf(listenUnit) as NFHarmableUnit;

    protected sealed override void Listen(NFHarmableUnit source) => source.OnHarm += Handler;

    protected sealed override void Unlisten(NFHarmableUnit source) => source.OnHarm -= Handler;
}
