/*
 * Reads the position of the unit's creator, or the world origin when there is no creator.
 */
using System.Numerics;

namespace Keepfall.Game;

public sealed class NFCL_GetUnitCreatorPos : NFCollecterRead<Vector3>
{
    public override Vector3 GetVal() => UnitInfo?.creater?.position ?? default;
}
