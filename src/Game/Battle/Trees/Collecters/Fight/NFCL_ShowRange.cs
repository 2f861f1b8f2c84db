namespace Keepfall.Game;

/// <summary>Whether ranges are shown.</summary>
public sealed class NFCL_ShowRange : NFCollecterRead<bool>
{
    public override bool GetVal() => GamePara.SHOW_RANGE;
}
