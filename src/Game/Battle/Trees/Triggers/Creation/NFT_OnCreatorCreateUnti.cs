namespace Keepfall.Game;

/// <summary>The listened unit, or one that it answers for, makes another.</summary>
public sealed class NFT_OnCreatorCreateUnti : CreationTrigger
{
    [NFWrites<NFUnitInfo>] public string? formUnitData;

    /// <summary>From the creator up to the listened unit.</summary>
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
