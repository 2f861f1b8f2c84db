using System.Numerics;

namespace Keepfall.Game;

/// <summary>The unit's position. On the non-owning client, the last synchronised value once there is one.</summary>
public sealed class NFCL_GetUnitPos : NFCollecterSetable<Vector3>
{
    Vector3? unitPos;

    public override Vector3 GetVal() => UnitInfo is not { } unit ? default : unitPos is { } told && !unit.IsMyClient() ? told : unit.position;

    public override void SetVal(Vector3 value) => unitPos = value;

    protected override void Reset() => unitPos = null;
}
