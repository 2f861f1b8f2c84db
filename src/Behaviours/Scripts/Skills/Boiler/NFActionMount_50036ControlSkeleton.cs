using System.Numerics;

namespace Keepfall.Game;

/// <summary>The plain boiler, whose guns the trees turn.</summary>
public sealed class NFActionMount_50036ControlSkeleton : NFActionMount_50036ControlBase
{
    protected override void Begin()
    {
        base.Begin();
        unit.SetP(TreeRotate, true);
        rotaTrans1.LocalAngles = Vector3.Zero;
        rotaTrans2.LocalAngles = Vector3.Zero;
    }
}
