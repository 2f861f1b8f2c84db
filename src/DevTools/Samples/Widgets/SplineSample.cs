/*
 * Draws a spline, moves an object along it and keeps one draggable knob for each control point.
 * Edits go through Change, which matches the knobs to the new number of points. Each late frame
 * then redraws curve, knobs and runner from the path, so dragged points need no further notice.
 */
namespace Keepfall.Game;

/// <summary>Shows a path in the studio with an object that runs along it. Its points can be dragged.</summary>
public sealed class SplineSample : Component
{
    const int Steps = 40;
    const float Speed = 2.5f;

    public BezierSpline path = null!;
    public Line curve = null!;
    public SplineKnob knob = null!;
    public SceneObject runner = null!;

    readonly List<SplineKnob> knobs = [];

    public void Add() => Change(path.AddCurve);

    public void Insert() => Change(() => path.InsertCurve(1));

    public void Delete() => Change(() => path.DeleteCurve(path.modes.Count));

    public void Loop(bool on) => Change(() => path.Loop = on);

    /// <summary>Sets all end points.</summary>
    public void Mode(BezierControlPointMode mode) => Change(() =>
    {
        // End points sit at every third index, with two handles between them.
        for (var i = 0; i < path.ControlPointCount; i += 3) path.SetControlPointMode(i, mode);
    });

    public void Save()
    {
        path.SaveCurve();
        ZUITool.instance!.ShowMessage("路径已导出");
    }

    protected override void OnStart() => Change(() => { });

    protected override void OnLateFrame()
    {
        curve.Points.Clear();
        // Both ends are included: two curves give 81 points. The cast keeps the division from
        // being cut to whole numbers.
        for (var i = 0; i <= path.CurveCount * Steps; i++) curve.Points.Add(path.GetPoint((float)i / (path.CurveCount * Steps)));
        curve.Changed();
        foreach (var shown in knobs) shown.Show(path);
        runner.Transform.Position = path.GetPointForSpeed(Time.Now * Speed);
        runner.Transform.Right = path.GetDirectionForSpeed(Time.Now * Speed);
    }

    /// <summary>
    /// Adds and removes knobs only at the end of the list, so that a knob's index stays equal to
    /// its place there.
    /// </summary>
    void Change(Action change)
    {
        change();
        while (knobs.Count > path.ControlPointCount)
        {
            knobs[^1].Object.Destroy();
            knobs.RemoveAt(knobs.Count - 1);
        }
        while (knobs.Count < path.ControlPointCount)
        {
            var made = knob.Copy(knob.Object.Parent);
            made.path = path;
            made.index = knobs.Count;
            made.Object.Active = true;
            knobs.Add(made);
        }
    }
}
