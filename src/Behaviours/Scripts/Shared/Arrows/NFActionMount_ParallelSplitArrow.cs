/*
 * Turns a projectile towards its target, then moves it sideways until the size of the offset is
 * used up. Slide does this step by step and ends with dontAutoRotate set. An impulse stops it
 * early through myTask and leaves dontAutoRotate cleared.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A projectile that was split off another slides across its line of flight by "偏移值"; positive is to its left.</summary>
[Needs("分裂速度比率", "speed", "偏移值")]
public sealed class NFActionMount_ParallelSplitArrow : UnitScript<NFArrow>
{
    QelRoutine? myTask;

    protected override void Begin()
    {
        Run(ref myTask, Slide());
        if (unit.trans is { } motion) While(unit, () => motion.OnAddImpulse += OnAddImpulse, () => motion.OnAddImpulse -= OnAddImpulse);
    }

    IEnumerator Slide()
    {
        var line = (unit.targetPos - Transform.Position).XY();
        // Normalizing a zero vector would give NaN, so a projectile already at its target keeps
        // its direction.
        var forward = line == Vector2.Zero ? unit.Transform.Right : Vector2.Normalize(line).WithZ();
        unit.dontAutoRotate = false;
        unit.Transform.Right = forward;
        var speed = Need<float>("分裂速度比率") * Need<float>("speed");
        yield return null;

        var offset = Need<float>("偏移值");
        // Forward turned a quarter left: flying along (1, 0) with offset -2 gives (0, -1), and
        // left starts at 2.
        var sideways = new Vector3(-forward.Y, forward.X, 0) * MathF.Sign(offset);
        var left = MathF.Abs(offset);
        while (left > 0)
        {
            var move = unit.GetStatusP<float>(NFUnit.StatusType.SPEEDRATE) * speed * QelFixedUpdateManager.deltaTime;
            unit.Transform.Position += sideways * move;
            left -= move;
            yield return null;
        }
        unit.dontAutoRotate = true;
    }

    void OnAddImpulse(NFAddImpulseEvent impulse)
    {
        myTask?.Stop();
        unit.dontAutoRotate = false;
    }
}
