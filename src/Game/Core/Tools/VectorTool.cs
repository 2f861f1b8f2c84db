using System.Numerics;

namespace Keepfall.Game;

/// <summary>Helpers for vectors, areas and transforms: single-coordinate setters, angles and intersections.</summary>
public static class VectorTool
{
    public static Vector2 SetX(this Vector2 v, float x) => v with { X = x };
    public static Vector3 SetX(this Vector3 v, float x) => v with { X = x };
    public static Area SetX(this Area r, float x) => r with { X = x };

    public static Vector2 SetY(this Vector2 v, float y) => v with { Y = y };
    public static Vector3 SetY(this Vector3 v, float y) => v with { Y = y };
    public static Area SetY(this Area r, float y) => r with { Y = y };

    public static Vector3 SetZ(this Vector3 v, float z) => v with { Z = z };
    public static Vector3 SetZ(this Vector2 v, float z) => new(v, z);

    public static Area SetW(this Area r, float w) => r with { Width = w };
    public static Area SetH(this Area r, float h) => r with { Height = h };

    public static Vector2 AddX(this Vector2 v, float x) => v with { X = v.X + x };
    public static Vector3 AddX(this Vector3 v, float x) => v with { X = v.X + x };
    public static Vector2 AddY(this Vector2 v, float y) => v with { Y = v.Y + y };
    public static Vector3 AddY(this Vector3 v, float y) => v with { Y = v.Y + y };

    public static Vector2 SetRateX(this Vector2 v, float rate) => v with { X = v.X * rate };
    public static Vector3 SetRateX(this Vector3 v, float rate) => v with { X = v.X * rate };
    public static Vector2 SetRateY(this Vector2 v, float rate) => v with { Y = v.Y * rate };
    public static Vector3 SetRateY(this Vector3 v, float rate) => v with { Y = v.Y * rate };
    public static Vector3 SetRateZ(this Vector3 v, float rate) => v with { Z = v.Z * rate };

    public static void SetPosX(this Transform t, float x) => t.Position = t.Position.SetX(x);
    public static void SetPosY(this Transform t, float y) => t.Position = t.Position.SetY(y);
    public static void SetPosZ(this Transform t, float z) => t.Position = t.Position.SetZ(z);

    public static void SetLocalPosX(this Transform t, float x) => t.LocalPosition = t.LocalPosition.SetX(x);
    public static void SetLocalPosY(this Transform t, float y) => t.LocalPosition = t.LocalPosition.SetY(y);
    public static void SetLocalPosZ(this Transform t, float z) => t.LocalPosition = t.LocalPosition.SetZ(z);

    public static void SetAnchoredPosX(this UiRect r, float x) => r.AnchoredPosition = r.AnchoredPosition.SetX(x);
    public static void SetAnchoredPosY(this UiRect r, float y) => r.AnchoredPosition = r.AnchoredPosition.SetY(y);

    /// <summary>Degrees from -180 to 180, negative when <paramref name="d2"/> lies counter-clockwise of <paramref name="d1"/>.</summary>
    public static float GetAngle(Vector2 d1, Vector2 d2)
    {
        (d1, d2) = (d1.Unit(), d2.Unit());
        // Rounding can bring the product of equal directions just above 1.
        var angle = MathF.Acos(Math.Clamp(Vector2.Dot(d1, d2), -1, 1)) * 180 / MathF.PI;
        return d1.X * d2.Y - d1.Y * d2.X > 0 ? -angle : angle;
    }

    public static float GetAngle(Vector3 d1, Vector3 d2) => GetAngle(d1.XY(), d2.XY());

    /// <summary>0 to 180 degrees; 0 when either vector has no length.</summary>
    public static float UnsignedAngle(Vector3 a, Vector3 b)
    {
        var lengths = a.Length() * b.Length();
        return lengths < 1e-15f ? 0 : 180 * float.AcosPi(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1));
    }

    /// <summary>The direction's angle from the x axis, counter-clockwise positive.</summary>
    public static float GetAngle(Vector3 d1) => GetAngle(d1.XY(), Vector2.UnitX);

    public static Vector3 Rotate(this Vector3 v, float angle, Vector3 axis) => Vector3.Transform(v, Angles.About(axis.Unit(), angle));

    public static Vector2 Rotate(this Vector2 v, float angle, Vector3 axis) => new Vector3(v, 0).Rotate(angle, axis).XY();

    /// <summary>Turns clockwise, the other way round than <see cref="Rotate(Vector2, float, Vector3)"/> about z.</summary>
    public static Vector2 RotationMatrix(this Vector2 v, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return new(v.X * cos + v.Y * sin, v.Y * cos - v.X * sin);
    }

    public static Vector3 GetIntersectWithLineAndPlane(Vector3 point, Vector3 direct, Vector3 planeNormal, Vector3 planePoint)
    {
        var direction = direct.Unit();
        return point + direction * (Vector3.Dot(planePoint - point, planeNormal) / Vector3.Dot(direction, planeNormal));
    }

    /// <summary>Where a point in the world lies on a screen of the reference size, seen from its middle.</summary>
    public static Vector3 WorldToUI(Camera camera, Vector3 world) => ((camera.WorldToViewport(world) - new Vector2(.5f)) * Screen.Reference).WithZ();

    /// <summary>Whether the boxes meet in x and y, the first one scaled about its centre; touching counts.</summary>
    public static bool Intersects2D(this Box b1, Box b2, float scale = 1)
    {
        var scaled = b1 with { Size = b1.Size * scale };
        return scaled.Min.X <= b2.Max.X && scaled.Max.X >= b2.Min.X && scaled.Min.Y <= b2.Max.Y && scaled.Max.Y >= b2.Min.Y;
    }

    /// <summary>Whether the point lies within the box in x and y, edges included.</summary>
    public static bool MyContains(this Box b, Vector2 p) => p.X >= b.Min.X && p.X <= b.Max.X && p.Y >= b.Min.Y && p.Y <= b.Max.Y;
}
