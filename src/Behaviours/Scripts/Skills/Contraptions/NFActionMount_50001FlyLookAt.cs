using System.Numerics;

namespace Keepfall.Game;

/// <summary>Points the kite where it flies.</summary>
public sealed class NFActionMount_50001FlyLookAt : UnitScript
{
    /// <summary>The share of the remaining turn that a kite of the left side makes each time it has moved.</summary>
    const float Follow = .1f;

    Vector3? lastPos;

    protected override void Begin() => lastPos = null;

    protected override void OnFrame()
    {
        var position = Transform.Position;
        if (!Life.Alive || position == lastPos) return;
        var side = unit.team?.type;
        if (position - lastPos is not { } way) Transform.Right = side == TeamType.Left ? Vector3.UnitX : -Vector3.UnitX;
        else if (side != TeamType.Right) Transform.Right = Vector3.Lerp(Transform.Right, way.Unit(), Follow);
        else if (way.X < 0) Transform.LocalAngles = new(0, 180, VectorTool.GetAngle(-Vector2.UnitX, way.XY()));
        lastPos = position;
    }
}
