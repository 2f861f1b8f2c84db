using System.Numerics;

namespace Keepfall.Game;

/// <summary>A control point of a path, which can be dragged. A line connects a handle with its end point.</summary>
public sealed class SplineKnob : Component, IDrag
{
    public Line thread = null!;
    public SceneObject end = null!, handle = null!;

    [RunTime] public BezierSpline path = null!;
    [RunTime] public int index;

    public void OnDrag(PointerEvent e)
    {
        if (e.Camera!.ScreenToLocal(path.Transform, e.Position, out var place)) path.SetControlPoint(index, place.WithZ());
    }

    public void Show(BezierSpline path)
    {
        Transform.Position = World(index);
        end.Active = index % 3 == 0;
        handle.Active = !end.Active;
        thread.SetPoints([World(index), World((index + 1) / 3 * 3)]);

        Vector3 World(int point) => path.Transform.PointToWorld(path.GetControlPoint(point));
    }
}
