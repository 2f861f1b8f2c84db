using System.Numerics;

namespace Keepfall.Game;

/// <summary>A component, not a node: turns a part of a unit that isn't on the left side.</summary>
public sealed class NFA_ChangeTransRight : UnitPartAdjuster
{
    /// <summary>The part's local angles when the unit isn't on the left side.</summary>
    public Vector3 targetPos;

    protected override void Adjust(NFUnit unit) => Transform.LocalAngles = unit.team?.type == TeamType.Left ? default : targetPos;
}
