using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The dragon rider's cleaver. It flies to its target and back to his hand, and strikes everything once each way.</summary>
[Needs("speed", "目标点", "起始位置")]
public sealed class Cleaver : UnitScript<NFArrow>
{
    /// <summary>Makes it turn at once.</summary>
    const float Force = 99;

    /// <summary>Nearer than this it has arrived.</summary>
    const float Arrival = .5f;

    protected override void Begin()
    {
        unit.dontAutoRotate = true;
        unit.trans!.SetUseGravity(false);
        unit.trans.SetControlForceX(Force);
        unit.trans.SetControlForceY(Force);
        Run(Fly());
    }

    IEnumerator Fly()
    {
        // The tree sets its target once it exists.
        yield return null;
        while (!Steer("目标点")) yield return null;
        unit.nfCollider.ClearTrrigger();
        while (unit.creater is { destroyed: false } && !Steer("起始位置")) yield return null;
        DestroyUnit(unit);
    }

    /// <summary>True when it has arrived.</summary>
    bool Steer(string goal)
    {
        var way = Need<Vector3>(goal).XY() - unit.Transform.Position.XY();
        var speed = way.Unit() * Need<float>("speed");
        unit.trans!.SetTargetSpeed(speed.X, speed.Y);
        return way.Length() < Arrival;
    }
}
