/*
 * Returns the owner's own unit record; left unsealed because NFCL_GetUnit derives from it.
 */
namespace Keepfall.Game;

public class NFCL_GetSelfUnit : NFCollecterRead<NFUnitInfo?>
{
    public override NFUnitInfo? GetVal() => UnitInfo;
}
