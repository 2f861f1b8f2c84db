/*
 * Adds the tree carried by the creation event to the data that CreationTrigger writes.
 */
namespace Keepfall.Game;

/// <summary>The listened unit creates another.</summary>
public sealed class NFT_OnCreateUnit : CreationTrigger
{
    [NFWrites<NFActionTree>] public string? eventTreeData;

    protected override bool OnePerStart => true;

    protected override void Write(NFCreateUnitEvent made)
    {
        // If both names are the same, the created unit wins, because the base writes it
        // afterwards.
        SetDataToBBTree(eventTreeData, made.nfActionTree);
        base.Write(made);
    }

    protected override void Listen(NFUnitInfo source) => source.OnCreateUnit += Handler;

    protected override void Unlisten(NFUnitInfo source) => source.OnCreateUnit -= Handler;
}
