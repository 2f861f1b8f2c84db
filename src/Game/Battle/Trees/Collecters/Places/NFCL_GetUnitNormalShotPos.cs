using System.Numerics;

namespace Keepfall.Game;

/// <summary>Where a unit's normal shots leave.</summary>
public sealed class NFCL_GetUnitNormalShotPos : NFCollecterRead<Vector3>
{
    /// <summary>Another unit to ask.</summary>
    [NFReads<NFUnitInfo>] public string? targetUnit;

    public override Vector3 GetVal() => (targetUnit.IsNullOrEmpty() ? UnitInfo : owner.GetP<NFUnitInfo>(targetUnit, noSec: true))?.normalShotPos ?? default;
}
