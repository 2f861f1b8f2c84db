/*
 * Follows OnMyDestroy of the listened unit and hands the tree the tags and the two units of the
 * event.
 */
namespace Keepfall.Game;

/// <summary>The listened unit is destroyed.</summary>
public sealed class NFT_OnDestroy : EventTrigger<NFUnit, NFDestroyEvent?>
{
    [NFReads<NFUnitInfo>] public string? listenUnitName;
    [NFWrites<NFTag>] public string? tagsBBName;
    [NFWrites<NFUnitInfo>] public string? desFromUnitBBName, desToUnitBBName;

    /// <summary>
    /// If InfoOf finds no record, the last source is kept, or the tree's own unit is used when
    /// there was none yet.
    /// </summary>
    protected override NFUnit? FindSource() => (InfoOf(listenUnitName) is { } info ? info.unit : Source ?? unit).Live();

    protected override void Write(NFDestroyEvent? end)
    {
        // The event itself may be null; null is then handed over for these values.
        SetDataToBBTree(tagsBBName, end?.tags);
        SetDataToBBTree(desFromUnitBBName, end?.from);
        SetDataToBBTree(desToUnitBBName, end?.target);
    }

    protected override void Listen(NFUnit source) => source.OnMyDestroy += Handler;

    protected override void Unlisten(NFUnit source) => source.OnMyDestroy -= Handler;
}
