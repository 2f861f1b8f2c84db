namespace Keepfall.Game;

public sealed class NFCL_GetUnitCreator : NFCollecterRead<NFUnitInfo?>
{
    /// <summary>Returns the root of the creator chain.</summary>
    [NFParam] public bool getBase;

    public override NFUnitInfo? GetVal() => getBase ? UnitInfo?.createrBase : UnitInfo?.creater;
}
