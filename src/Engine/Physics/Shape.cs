using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// A collider for queries only: it moves with its object, lies in the world's x-y plane and never pushes anything. Queries ignore it while it is
/// disabled, inactive or scaled to zero.
/// </summary>
public abstract class Shape : Component
{
    Vector2[] points = [];
    float round;
    bool outdated = true;
    bool empty;
    Area bounds;

    /// <summary>The next shape on the same object.</summary>
    internal Shape? Next;
    internal ShapeGrid.Place Place;

    /// <summary>The centre, in local space.</summary>
    public Vector2 Offset
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Reshape();
        }
    }

    /// <summary>Axis-aligned bounds in the world; always up to date.</summary>
    public Area Bounds
    {
        get
        {
            Refresh();
            return bounds;
        }
    }

    internal bool Empty
    {
        get
        {
            Refresh();
            return empty;
        }
    }

    internal Convex Outline
    {
        get
        {
            Refresh();
            return new(points, round);
        }
    }

    /// <summary>The outline's points in the object's space, in either direction.</summary>
    private protected abstract ReadOnlySpan<Vector2> Corners(Span<Vector2> room);

    /// <summary>Radius by which the outline is inflated, in local space.</summary>
    private protected virtual float Radius => 0;

    protected override void OnEnable()
    {
        (Next, Transform.Shapes) = (Transform.Shapes, this);
        outdated = true;
        ShapeGrid.Add(this);
    }

    protected override void OnDisable()
    {
        ref var link = ref Transform.Shapes;
        while (link != this) link = ref link!.Next;
        link = Next;
        Next = null;
        ShapeGrid.Remove(this);
    }

    /// <summary>Invalidates the cached outline after a move or a change of shape.</summary>
    internal void Reshape()
    {
        outdated = true;
        if (Running) ShapeGrid.Moved(this);
    }

    void Refresh()
    {
        // A disabled shape isn't notified of moves, so it always recomputes.
        if (!outdated && Running) return;
        outdated = false;
        var corners = Corners(stackalloc Vector2[4]);
        if (points.Length != corners.Length) points = new Vector2[corners.Length];
        var toWorld = Transform.ToWorld;
        for (var i = 0; i < corners.Length; i++) points[i] = Vector3.Transform(new Vector3(corners[i] + Offset, 0), toWorld).XY();
        var scale = MathF.Max(Vector3.TransformNormal(Vector3.UnitX, toWorld).Length(), Vector3.TransformNormal(Vector3.UnitY, toWorld).Length());
        round = MathF.Abs(Radius) * scale;
        bounds = new Convex(points, round).Bounds;

        var area = 0f;
        for (var i = 2; i < points.Length; i++) area += Convex.Cross(points[i - 1] - points[0], points[i] - points[0]);
        // A mirrored transform reverses the winding.
        if (area < 0) Array.Reverse(points);
        empty = area == 0 && round <= 0;
    }
}
