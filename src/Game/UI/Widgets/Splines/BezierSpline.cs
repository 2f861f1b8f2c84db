using System.Globalization;
using System.Numerics;
using System.Text;

namespace Keepfall.Game;

/// <summary>
/// A path of cubic curves in local space: end point, two handles, end point, and so on. It is sampled by parameter or by distance. Its text form is pasted
/// into the behaviour trees of units that fly along it.
/// </summary>
public sealed class BezierSpline : Component
{
    float[]? lens;

    public List<Vector3> points = [new(1, 0, 0), new(2, 0, 0), new(3, 0, 0), new(4, 0, 0)];

    /// <summary>The handle constraint of each end point.</summary>
    public List<BezierControlPointMode> modes = [default, default];

    /// <summary>Joins the last end point to the first. In templates it comes after the points.</summary>
    public bool Loop
    {
        get;
        set
        {
            field = value;
            if (!value) return;
            modes[^1] = modes[0];
            SetControlPoint(0, points[0]);
        }
    }

    public int ControlPointCount => points.Count;

    public int CurveCount => (points.Count - 1) / 3;

    public Vector3 GetControlPoint(int index) => points[index];

    public BezierControlPointMode GetControlPointMode(int index) => modes[(index + 1) / 3];

    /// <summary>The world point at <paramref name="t"/>, 0 to 1 over all curves.</summary>
    public Vector3 GetPoint(float t)
    {
        var (curve, part) = At(t);
        return PointOn(curve, part);
    }

    public Vector3 GetVelocity(float t)
    {
        var (curve, part) = At(t);
        return VelocityOn(curve, part);
    }

    public Vector3 GetDirection(float t) => GetVelocity(t).Unit();

    /// <summary>The point after this distance; beyond the end the path begins again.</summary>
    public Vector3 GetPointForSpeed(float distance)
    {
        var (curve, part) = After(distance);
        return PointOn(curve, part);
    }

    public Vector3 GetDirectionForSpeed(float distance)
    {
        var (curve, part) = After(distance);
        return VelocityOn(curve, part).Unit();
    }

    /// <summary>Moves a point. An end point takes its handles along; a handle moves the opposite one as the mode says.</summary>
    public void SetControlPoint(int index, Vector3 point)
    {
        if (index % 3 == 0)
        {
            var change = point - points[index];
            if (Beside(index, -1) is var before and >= 0) points[before] += change;
            if (Beside(index, 1) is var after and >= 0) points[after] += change;
            if (Loop && (index == 0 || index == points.Count - 1)) points[0] = points[^1] = point;
        }
        points[index] = point;
        EnforceMode(index);
    }

    public void SetControlPointMode(int index, BezierControlPointMode mode)
    {
        var end = (index + 1) / 3;
        modes[end] = mode;
        if (Loop && (end == 0 || end == modes.Count - 1)) modes[0] = modes[^1] = mode;
        EnforceMode(index);
    }

    public void AddCurve()
    {
        var last = points[^1];
        for (var i = 1; i <= 3; i++) points.Add(last + new Vector3(i, 0, 0));
        modes.Add(modes[^1]);
        EnforceMode(points.Count - 4);
        if (!Loop) return;
        points[^1] = points[0];
        modes[^1] = modes[0];
        EnforceMode(0);
    }

    /// <summary>Inserts an end point in the middle of the curve before this one, or appends a curve after the last.</summary>
    public void InsertCurve(int endPoint)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(endPoint, 1);
        if (endPoint >= modes.Count)
        {
            AddCurve();
            return;
        }
        var i = 3 * endPoint;
        var middle = Bezier.GetPoint(points[i - 3], points[i - 2], points[i - 1], points[i], .5f);
        var handle = new Vector3(3, 0, 0);
        points.InsertRange(i - 1, [middle - handle, middle, middle + handle]);
        modes.Insert(endPoint, BezierControlPointMode.Mirrored);
        lens = null;
    }

    /// <summary>Removes an end point, counted from 1, with its handles. The last remaining curve stays.</summary>
    public void DeleteCurve(int endPoint)
    {
        if (CurveCount == 1) return;
        points.RemoveRange(Math.Clamp(3 * endPoint - 4, 0, points.Count - 3), 3);
        modes.RemoveAt(endPoint - 1);
        lens = null;
    }

    /// <summary>The path as text: the coordinates of all points, then the length of each curve.</summary>
    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var point in points) text.Append(CultureInfo.InvariantCulture, $"{point.X},{point.Y},{point.Z},");
        return text.AppendJoin(',', Lengths.Select(length => length.ToString(CultureInfo.InvariantCulture))).ToString();
    }

    /// <summary>Writes the path into a file named after the object.</summary>
    public void SaveCurve()
    {
        var path = Path.Combine(Files.Data, "SaveData", Path.GetFileName(Name) + ".txt");
        if (Files.Keep(path, Encoding.UTF8.GetBytes(ToString()))) Log.Info(path);
    }

    float[] Lengths => lens ??= [.. Enumerable.Range(0, CurveCount).Select(curve =>
    {
        var (p0, p1, p2, p3) = Curve(curve);
        return Bezier.GetLineLen(p0, p1, p2, p3);
    })];

    (Vector3, Vector3, Vector3, Vector3) Curve(int number) => (points[number * 3], points[number * 3 + 1], points[number * 3 + 2], points[number * 3 + 3]);

    (int Curve, float Part) At(float t)
    {
        if (t >= 1) return (CurveCount - 1, 1);
        t = MathF.Max(0, t) * CurveCount;
        return ((int)t, t - (int)t);
    }

    (int Curve, float Part) After(float distance)
    {
        var total = Lengths.Sum();
        if (distance >= total) distance %= total;
        var curve = 0;
        while (curve < Lengths.Length - 1 && distance > Lengths[curve]) distance -= Lengths[curve++];
        return (curve, distance / Lengths[curve]);
    }

    Vector3 PointOn(int curve, float part)
    {
        var (p0, p1, p2, p3) = Curve(curve);
        return Transform.PointToWorld(Bezier.GetPoint(p0, p1, p2, p3, part));
    }

    Vector3 VelocityOn(int curve, float part)
    {
        var (p0, p1, p2, p3) = Curve(curve);
        return Transform.VectorToWorld(Bezier.GetFirstDerivative(p0, p1, p2, p3, part));
    }

    /// <summary>Adjusts the handle opposite the one that was moved.</summary>
    void EnforceMode(int index)
    {
        lens = null;
        var end = (index + 1) / 3 * 3;
        var mode = modes[end / 3];
        if (mode == BezierControlPointMode.Free) return;
        var side = index <= end ? -1 : 1;
        var (kept, moved) = (Beside(end, side), Beside(end, -side));
        if (kept < 0 || moved < 0) return;
        var tangent = points[end] - points[kept];
        if (mode == BezierControlPointMode.Aligned) tangent = tangent.Unit() * Vector3.Distance(points[end], points[moved]);
        points[moved] = points[end] + tangent;
    }

    /// <summary>The index of the handle before (-1) or after (1) an end point, across the joint of a loop; -1 if there is none.</summary>
    int Beside(int end, int side)
    {
        var handle = end + side;
        if (handle >= 0 && handle < points.Count) return handle;
        return !Loop ? -1 : side < 0 ? points.Count - 2 : 1;
    }
}
