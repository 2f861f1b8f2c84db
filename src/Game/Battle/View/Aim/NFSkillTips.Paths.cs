using System.Numerics;

namespace Keepfall.Game;

/// <summary>The geometry of previews. A path builder refills the list that it is given, so that a redraw allocates nothing.</summary>
public sealed partial class NFSkillTips
{
    /// <summary>Seconds of one fight step.</summary>
    public const float StepTime = .04f;

    const float MinArchStep = .01f;
    const int MaxCurvePoints = 1000;

    /// <summary>Samples a thrown arc every <paramref name="timeRate"/> steps, up to a length or a number of samples.</summary>
    /// <param name="g">Gravity; its sign is ignored.</param>
    public static List<Vector3> GetParabolicList(
        Vector2 start, Vector2 velocity, float g, float timeRate, int maxCount, float assistLength, List<Vector3>? path = null)
    {
        (path ??= []).Clear();
        path.Add(start.WithZ());
        var step = StepTime * timeRate;
        for (var length = 0f; length < assistLength && path.Count <= maxCount; velocity.Y -= MathF.Abs(g) * step)
        {
            path.Add(path[^1] + (velocity * step).WithZ());
            length += velocity.Length() * step;
        }
        return path;
    }

    /// <summary>Samples an arch, up to the usual length of previews. Its control point lies <paramref name="height"/> above the middle.</summary>
    public static List<Vector3> GetBezierList(Vector2 start, Vector2 end, float height, float deltaTime, List<Vector3>? path = null)
    {
        (path ??= []).Clear();
        ReadOnlySpan<Vector2> points = [start, (start + end) / 2 + new Vector2(0, height), end];
        for (float t = 0, length = 0; t < 1 && length < GamePara.assistLength; t += Math.Max(deltaTime, MinArchStep)) length += Append(path, Bezier(points, t));
        return path;
    }

    /// <param name="stopAtEnd">If false, the path continues straight on past the end, up to <paramref name="assistLength"/>.</param>
    public static List<Vector3> GetNewBezierList(
        Vector2 start, Vector2 end, in AimCurve curve, float deltaTime, float assistLength, bool stopAtEnd, List<Vector3>? path = null)
    {
        (path ??= []).Clear();
        var points = curve.ControlPoints(start, end, stackalloc Vector2[4]);
        for (float t = 0, length = 0; length < assistLength && path.Count < MaxCurvePoints && !(stopAtEnd && t > 1 + deltaTime); t += deltaTime)
            length += Append(path, GetNewBezierPos(points, t, deltaTime));
        return path;
    }

    /// <summary>A point of a curve of any degree; before 0 and after 1 the curve goes straight on as in its last step.</summary>
    public static Vector2 GetNewBezierPos(ReadOnlySpan<Vector2> points, float t, float deltaTime) => t switch
    {
        < 0 => points[0] + (Bezier(points, deltaTime) - points[0]) * t / deltaTime,
        > 1 => points[^1] + (points[^1] - Bezier(points, 1 - deltaTime)) * (t - 1) / deltaTime,
        _ => Bezier(points, t),
    };

    /// <summary>Builds the mesh between two paths, and cuts the longer one to the length of the other. An empty path leaves the mesh unchanged.</summary>
    public static void DrawPlan(Mesh mesh, Vector2 start, List<Vector3> edge0, List<Vector3> edge1)
    {
        var count = Math.Min(edge0.Count, edge1.Count);
        if (count == 0) return;
        edge0.RemoveRange(count, edge0.Count - count);
        edge1.RemoveRange(count, edge1.Count - count);
        mesh.Clear();
        mesh.AddCorner(start, new(0, .5f));
        for (var i = 0; i < count; i++)
        {
            var along = .99f * (i + 1) / count;
            mesh.AddCorner(edge0[i].XY(), new(along, 1));
            mesh.AddCorner(edge1[i].XY(), new(along, 0));
        }
        for (var corner = 0; corner < 2 * count - 1; corner++) mesh.AddTriangle(corner, corner + 1, corner + 2);
    }

    static Vector2 Bezier(ReadOnlySpan<Vector2> points, float t) =>
        points.Length == 1 ? points[0] : Bezier(points[..^1], t) * (1 - t) + Bezier(points[1..], t) * t;

    /// <summary>Returns the length that the point adds.</summary>
    static float Append(List<Vector3> path, Vector2 point)
    {
        path.Add(point.WithZ());
        return path.Count > 1 ? Vector3.Distance(path[^2], path[^1]) : 0;
    }
}
