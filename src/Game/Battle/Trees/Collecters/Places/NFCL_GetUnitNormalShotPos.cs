using System.Numerics;

namespace Keepfall.Game;

/// <summary>The point from which a unit's normal shots start.</summary>
public sealed class NFCL_GetUnitNormalShotPos : NFCollecterRead<Vector3>
{
    /// <summary>The unit to read; the owner when empty.</summary>
    [NFReads<NFUnitInfo>] public string? targetUnit;

    public override Vector3 GetVal() => (targetUnit.IsNullOrEmpty() ? UnitInfo : owner.GetP<NFUnitInfo>(targetUnit, noSec: true))?.normalShotPos ?? default;
}
