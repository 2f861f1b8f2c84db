using System.Numerics;

namespace Keepfall.Game;

/// <summary>Curves on which things leap, fly and turn.</summary>
public static class Arcs
{
    /// <summary>Turns from one vector to another at a constant rate, while the length changes evenly. Both lie in the plane of the picture.</summary>
    public static Vector3 Slerp(Vector3 from, Vector3 to, float share)
    {
        var angle = -VectorTool.GetAngle(from.XY(), to.XY()) * share;
        var length = float.Lerp(from.Length(), to.Length(), share);
        return length * from.Unit().Rotate(angle, Vector3.UnitZ);
    }

    /// <summary>A curve that begins towards a control point and ends coming from it. The share isn't limited.</summary>
    public static Vector3 Bezier(Vector3 from, Vector3 control, Vector3 to, float share)
    {
        var rest = 1 - share;
        return rest * rest * from + 2 * rest * share * control + share * share * to;
    }
}
