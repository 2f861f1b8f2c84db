namespace Keepfall.Game;

/// <summary>Who made the unit.</summary>
public sealed class NFCL_GetUnitCreator : NFCollecterRead<NFUnitInfo?>
{
    /// <summary>The first in the row of creators.</summary>
    [NFParam] public bool getBase;

    public override NFUnitInfo? GetVal() => getBase ? UnitInfo?.createrBase : UnitInfo?.creater;
}
