using System.Numerics;

namespace Keepfall.Game;

public static partial class TrasformTool
{
    /// <summary>Where the first rectangle lies as seen from the second: 3 below, 4 above, 1 left, 2 right, 0 when they meet.</summary>
    public static int RectIn(UiRect r1, UiRect r2)
    {
        Span<Vector3> c1 = stackalloc Vector3[4], c2 = stackalloc Vector3[4];
        r1.WorldCorners(c1);
        r2.WorldCorners(c2);
        if (c1[2].Y < c2[0].Y) return 3;
        if (c1[0].Y > c2[2].Y) return 4;
        if (c1[2].X < c2[0].X) return 1;
        return c1[0].X > c2[2].X ? 2 : 0;
    }

    /// <summary>The rectangle in the world, for anchors that lie on one point.</summary>
    public static Area WorldRect(this UiRect rect) => InWorld(rect, rect.SizeDelta);

    public static Area WorldRectByAnchor(this UiRect rect) => InWorld(rect, rect.Size);

    /// <summary>Whether the two overlap in the world; touching is not enough. Mirrored ones count only with <paramref name="allowInverse"/>.</summary>
    public static bool Overlaps(this UiRect r1, UiRect r2, bool allowInverse = false)
    {
        var (a, b) = (r1.WorldRect(), r2.WorldRect());
        return allowInverse ? Upright(a).Overlaps(Upright(b)) : a.Overlaps(b);
    }

    /// <summary>Enlarges the first area until it holds the second too.</summary>
    public static void Combin(ref Area rect, Area other) => rect = rect.Union(other);

    static Area InWorld(UiRect rect, Vector2 size)
    {
        size *= rect.WorldScale.XY();
        var corner = rect.Position.XY() - size * rect.Pivot;
        return new(corner.X, corner.Y, size.X, size.Y);
    }

    static Area Upright(Area area) => Area.FromCorners(Vector2.Min(area.Min, area.Max), Vector2.Max(area.Min, area.Max));
}
