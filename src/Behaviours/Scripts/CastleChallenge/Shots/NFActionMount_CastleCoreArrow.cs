/*
 * Flies the shot in one coroutine started by Begin: it climbs ever faster until it is above the
 * camera's view, jumps to the target's x and dives. The dive loop has no exit.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The siege tower's shell: it rises out of the picture and comes down on its target.</summary>
[Needs("speed", "addSpeed")]
public sealed class NFActionMount_CastleCoreArrow : UnitScript<NFArrow>
{
    /// <summary>Above the picture.</summary>
    const float Margin = 3;

    const float FallFactor = 1.2f;

    protected override void Begin()
    {
        unit.trans?.SetUseGravity(false);
        Run(ControlMoveTask());
    }

    IEnumerator ControlMoveTask()
    {
        var gain = Need<float>("addSpeed") * QelFixedUpdateManager.deltaTime;
        var speed = Need<float>("speed");
        var top = (NFCamera.current?.cameraRange.Max.Y ?? 0) + Margin;
        var rise = speed;
        while (Transform.Position.Y < top)
        {
            Transform.Right = Vector3.UnitY;
            unit.trans?.SetTargetSpeed(0, rise += gain);
            yield return null;
        }
        // The target point is read only now, so a change to it during the climb still counts.
        unit.trans?.SetPosition(Need<Vector3>("目标点").X, top);
        unit.trans?.SetSpeed(0, 0);
        Transform.Right = -Vector3.UnitY;
        // Starts again from the base speed, not from the climb's last one: a speed of 10 dives
        // from 12.
        var fall = speed * FallFactor;
        while (true)
        {
            unit.trans?.SetTargetSpeed(0, -(fall += gain));
            yield return null;
        }
    }
}
