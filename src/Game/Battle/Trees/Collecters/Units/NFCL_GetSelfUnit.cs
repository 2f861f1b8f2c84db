namespace Keepfall.Game;

/// <summary>The unit itself.</summary>
public class NFCL_GetSelfUnit : NFCollecterRead<NFUnitInfo?>
{
    public override NFUnitInfo? GetVal() => UnitInfo;
}
