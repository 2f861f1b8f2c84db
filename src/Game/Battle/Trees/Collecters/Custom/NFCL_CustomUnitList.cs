/*
 * Holds a unit list that is made empty on the first read after a reset and then kept.
 */
namespace Keepfall.Game;

public sealed class NFCL_CustomUnitList : MadeWhenRead<List<NFUnitInfo>>
{
    protected override List<NFUnitInfo> Make() => [];
}
