using System.Numerics;

namespace Keepfall.Game;

/// <summary>Where the unit is. Once it was told, the client that doesn't decide for the unit keeps to that.</summary>
public sealed class NFCL_GetUnitPos : NFCollecterSetable<Vector3>
{
    Vector3? unitPos;

    public override Vector3 GetVal() => UnitInfo is not { } unit ? default : unitPos is { } told && !unit.IsMyClient() ? told : unit.position;

    public override void SetVal(Vector3 value) => unitPos = value;

    protected override void Reset() => unitPos = null;
}
