using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Winds a shot up: it spins once, faces "目标位置" and sets "旋转完成".</summary>
[Needs(Target, Done)]
public sealed class NFActionMount_10011CircleMove : UnitScript
{
    const string Target = "目标位置", Done = "旋转完成";

    /// <summary>Duration of the spin in seconds; must be above 0.</summary>
    public float rotateTime = 1;

    protected override void Begin() => Run(MyTask());

    IEnumerator MyTask()
    {
        yield return null;
        var step = QelFixedUpdateManager.deltaTime;
        var turn = (360 - VectorTool.GetAngle(Transform.Position.XY(), Need<Vector3>(Target).XY())) / rotateTime * step;
        for (var elapsed = 0f; elapsed < rotateTime; elapsed += step)
        {
            yield return null;
            Transform.Turn(new(0, 0, turn));
        }
        Transform.Right = (Need<Vector3>(Target) - Transform.Position).SetZ(0).Unit();
        unit.SetP(Done, true);
    }
}
