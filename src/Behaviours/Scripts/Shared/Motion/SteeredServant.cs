using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A servant that its owner steers with the hero's fly control, inside a box of the field. The other client follows its synced motion.</summary>
[Needs("speed", "自身界限X", "对方界限X", "下边缘界限Y", "上边缘界限Y")]
public abstract class SteeredServant : UnitScript<NFServant>
{
    float speed;

    /// <summary>The player's hero at this client, if the servant is his.</summary>
    protected NFRole? Pilot => NFController.HeroOf(unit.createrBase);

    protected virtual bool Obeys => true;

    protected override void Begin()
    {
        speed = Need<float>("speed");
        if (Pilot is not null && NFController.current is { } control)
        {
            control.OnMyRoleFly += Steer;
            Life.OnEnd(() => control.OnMyRoleFly -= Steer);
        }
        Run(WaitInit());
    }

    void Steer(Vector2 direction)
    {
        if (Obeys) unit.trans!.SetTargetSpeed(direction.X * speed, direction.Y * speed);
    }

    /// <summary>A servant gets its side's bounds after its scripts have begun.</summary>
    IEnumerator WaitInit()
    {
        yield return null;
        var (own, other) = (Need<float>("自身界限X"), Need<float>("对方界限X"));
        var (low, high) = (Need<float>("下边缘界限Y"), Need<float>("上边缘界限Y"));
        unit.trans!.limitBound = new Area(unit.team?.type == TeamType.Left ? -own : -other, low, own + other, high - low);
        unit.trans.UseLimitBounds = true;
    }
}
