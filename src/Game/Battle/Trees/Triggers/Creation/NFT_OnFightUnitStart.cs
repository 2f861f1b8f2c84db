/*
 * Subscribes to the current fight instead of a creating unit, so the started unit needn't have
 * been created by the tree's own.
 */
namespace Keepfall.Game;

/// <summary>Any unit starts in the fight.</summary>
public sealed class NFT_OnFightUnitStart : QueueTrigger<NFFight, NFUnitInfo>
{
    [NFWrites<NFUnitInfo>] public string? createUnit;

    protected override bool OnePerStart => true;

    protected override NFFight? FindSource() => NFFight.current;

    /// <summary>
    /// The source is a fight, so the tree's own unit stands as the listened one.
    /// </summary>
    protected override NFUnit ListenedUnit(NFFight source) => unit;

    protected override void Write(NFUnitInfo started) => SetDataToBBTree(createUnit, started);

    protected override void Listen(NFFight source) => source.OnCreateUnit += Handler;

    protected override void Unlisten(NFFight source) => source.OnCreateUnit -= Handler;
}
