using System.Numerics;

namespace Keepfall.Game;

/// <summary>Keeps the rocking horse upright, and mirrors it for the right side.</summary>
public sealed class NFActionMount_31060Arrow : UnitScript<NFArrow>
{
    public Transform scaleTrans = null!;

    protected override void Begin()
    {
        unit.dontAutoRotate = true;
        Transform.Rotation = Quaternion.Identity;
        scaleTrans.LocalScale = new(unit.team?.type == TeamType.Left ? 1 : -1, 1, 1);
    }
}
