/*
 * Passes only if the name is a collecter's and the unit found through it reports IsMyClient.
 */
namespace Keepfall.Game;

/// <summary>This client owns the unit.</summary>
public sealed class NFCD_UnitIsClient : NFCondition
{
    [NFReads<NFUnitInfo>(Needed = true)] public string targetUnit = "";

    public override bool GetResult() => nfActionTree.GetCollecter(targetUnit) is not null && UnitOf(targetUnit)?.IsMyClient() == true;
}
