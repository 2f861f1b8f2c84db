using System.Numerics;

namespace Keepfall.Game;

/// <summary>Where the projectile is to hit.</summary>
public sealed class NFCL_GetArrowTargetPos : NFCollecterRead<Vector3>
{
    public override Vector3 GetVal() => ((NFArrow)owner.GetUnit()).targetPos;
}
