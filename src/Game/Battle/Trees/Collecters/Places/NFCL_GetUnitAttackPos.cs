using System.Numerics;

namespace Keepfall.Game;

/// <summary>Where a unit's attacks leave.</summary>
public sealed class NFCL_GetUnitAttackPos : NFCollecterRead<Vector3>
{
    /// <summary>Which of a hero's places; below 0 the middle of his body.</summary>
    [NFParam] public int useSpecial = -1;

    /// <summary>Another unit to ask.</summary>
    [NFReads<NFUnitInfo>] public string? targetUnit;

    public override Vector3 GetVal() =>
        ((targetUnit.IsNullOrEmpty() ? null : owner.GetP<NFUnitInfo>(targetUnit)?.unit.Live()?.GetInfo()) ?? UnitInfo)?.GetAtkPos(useSpecial) ?? default;
}
