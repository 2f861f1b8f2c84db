using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Tips a dropped seed over until it points down. Once something pushes it, it faces its flight like any projectile.</summary>
public sealed class NFActionMount_50031JSRotate : UnitScript<NFArrow>
{
    const float DegreesPerSecond = 90, Tolerance = 5;

    Routine? rotateTask;

    float AngleToDown => VectorTool.GetAngle(Transform.Right.XY(), -Vector2.UnitY);

    protected override void Wake() => Get<NFTransform>()!.OnAddImpulse += _ =>
    {
        unit.flyType = NFArrow.ForwardOffsetToTarget;
        rotateTask?.Stop();
    };

    protected override void Begin() => rotateTask = RunFrames(Turn());

    IEnumerator Turn()
    {
        yield return null;
        while (MathF.Abs(AngleToDown) > Tolerance)
        {
            yield return null;
            Transform.TurnInWorld(new(0, 0, -MathF.CopySign(DegreesPerSecond * Time.Delta, AngleToDown)));
        }
    }
}
