using System.Numerics;

namespace Keepfall.Game;

/// <summary>The position that the projectile was aimed at.</summary>
public sealed class NFCL_GetArrowTargetPos : NFCollecterRead<Vector3>
{
    public override Vector3 GetVal() => ((NFArrow)owner.GetUnit()).targetPos;
}
