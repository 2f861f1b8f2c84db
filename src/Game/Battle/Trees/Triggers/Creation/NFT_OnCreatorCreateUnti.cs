namespace Keepfall.Game;

/// <summary>The listened unit, or a projectile, buff or area of its own, creates a unit.</summary>
public sealed class NFT_OnCreatorCreateUnti : CreationTrigger
{
    [NFWrites<NFUnitInfo>] public string? formUnitData;

    /// <summary>The creator chain, from the direct creator up to the listened unit.</summary>
    [NFWrites<List<NFUnitInfo>>] public string? baseUnitsData;

    protected override void Write(NFCreateUnitEvent made)
    {
        SetDataToBBTree(formUnitData, made.from);
        base.Write(made);
        SetDataToBBTree(baseUnitsData, made.baseUnits);
    }

    protected override void Listen(NFUnitInfo source) => source.OnCreatorCreateUnit += Handler;

    protected override void Unlisten(NFUnitInfo source) => source.OnCreatorCreateUnit -= Handler;
}
