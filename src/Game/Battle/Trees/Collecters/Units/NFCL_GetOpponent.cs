namespace Keepfall.Game;

/// <summary>A list with the opposing hero, or with the foremost monster where there is none; empty without either.</summary>
public sealed class NFCL_GetOpponent : NFCollecterRead<List<NFUnitInfo>>
{
    public override List<NFUnitInfo> GetVal() => owner.GetUnit()?.team?.FirstOtherRole?.GetInfo() is { } record ? [record] : [];
}
