using System.Numerics;

namespace Keepfall.Game;

/// <summary>Where the attacks of the unit's creator leave.</summary>
public sealed class NFCL_GetUnitCreatorAttackPos : NFCollecterRead<Vector3>
{
    /// <summary>Which of a hero's places; below 0 the middle of his body.</summary>
    [NFParam] public int useSpecial = -1;

    public override Vector3 GetVal() => UnitInfo?.creater?.GetAtkPos(useSpecial) ?? default;
}
