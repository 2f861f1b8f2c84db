namespace Keepfall.Game;

/// <summary>The lighthouse: a wide beam that passes through everything but prisms.</summary>
[Needs("攻击间隔", "射线宽度", "检测分段")]
public sealed class NFActionMount_02700 : RayTurret
{
    protected override float Thickness => Rays.Width;

    protected override bool StopsAt(int segment, NFUnit met) => false;
}
