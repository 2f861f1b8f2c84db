using System.Numerics;

namespace Keepfall.Game;

/// <summary>The attack point of the unit's creator.</summary>
public sealed class NFCL_GetUnitCreatorAttackPos : NFCollecterRead<Vector3>
{
    /// <summary>The attack anchor of a hero: 0 the default point, below 0 the heart.</summary>
    [NFParam] public int useSpecial = -1;

    public override Vector3 GetVal() => UnitInfo?.creater?.GetAtkPos(useSpecial) ?? default;
}
