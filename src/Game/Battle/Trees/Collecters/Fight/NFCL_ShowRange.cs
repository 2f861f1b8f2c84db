/*
 * Reads the global range display switch on each call.
 */
namespace Keepfall.Game;

public sealed class NFCL_ShowRange : NFCollecterRead<bool>
{
    public override bool GetVal() => GamePara.SHOW_RANGE;
}
