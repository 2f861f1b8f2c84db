using System.Numerics;

namespace Keepfall.Game;

/// <summary>A unit's attack point.</summary>
public sealed class NFCL_GetUnitAttackPos : NFCollecterRead<Vector3>
{
    /// <summary>The attack anchor of a hero: 0 the default point, below 0 the heart.</summary>
    [NFParam] public int useSpecial = -1;

    /// <summary>The unit to read; the owner when empty.</summary>
    [NFReads<NFUnitInfo>] public string? targetUnit;

    public override Vector3 GetVal() =>
        ((targetUnit.IsNullOrEmpty() ? null : owner.GetP<NFUnitInfo>(targetUnit)?.unit.Live()?.GetInfo()) ?? UnitInfo)?.GetAtkPos(useSpecial) ?? default;
}
