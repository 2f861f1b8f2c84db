using System.Numerics;

namespace Keepfall.Game;

/// <summary>Turns a unit to where it flies.</summary>
public sealed class PVEEnemy45071Dic : UnitScript<NFServant>
{
    protected override void Begin() => EachStep(() =>
    {
        if (unit.trans is { speed.X: not 0 and var x }) unit.Transform.Right = MathF.Sign(x) * Vector3.UnitX;
    });
}
