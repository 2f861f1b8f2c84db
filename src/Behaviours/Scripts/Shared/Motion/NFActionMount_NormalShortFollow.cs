using System.Numerics;

namespace Keepfall.Game;

/// <summary>Keeps the right axis of a turret's head on a target. Trees send it the four messages; the latest one counts.</summary>
public sealed class NFActionMount_NormalShortFollow : Component
{
    const float CurveGravity = -1.6f, CurveSpeed = 8.5f;

    /// <summary>Maps the head's position to its direction; returns null once the target is gone.</summary>
    Func<Vector3, Vector3?>? aim;

    public void Follow_Line(Vector3 targetPos) => aim = from => targetPos - from;

    /// <param name="data">A unit's record and the name of one of its points.</param>
    public void Follow_LineState(IReadOnlyList<object?>? data)
    {
        if (data is [NFUnitInfo record, string point, ..])
            aim = from => NFUnitInfoTools.CheckNoneOrDes(record) ? null : record.unit!.GetP<Vector3>(point) - from;
    }

    /// <summary>Along the start of the low arc to the point.</summary>
    public void Follow_Curve(Vector3 targetPos) =>
        aim = from => MathTool.ParabolicInitSpeed(from.XY(), targetPos.XY(), CurveGravity, CurveSpeed, high: false).WithZ();

    /// <summary>Towards the control point, half-way to the target and half the distance above.</summary>
    public void Follow_Bezier(Vector3 targetPos) => aim = from =>
    {
        var way = (targetPos - from).XY();
        return way.WithZ().AddY(way.Length());
    };

    protected override void OnDisable() => aim = null;

    protected override void OnFrame()
    {
        // Taken out first, so that an aim that throws is reported once.
        var current = aim;
        aim = null;
        if (current?.Invoke(Transform.Position) is not { } direction) return;
        aim = current;
        if (direction.XY() != Vector2.Zero) Transform.Right = Vector2.Normalize(direction.XY()).WithZ();
    }
}
