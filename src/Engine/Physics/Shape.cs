using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// An outline that queries find: it moves with its object and lies flat in the world's x-y plane. It never pushes anything.
/// Switched off, on an inactive object or scaled to nothing, it neither finds nor is found.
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

    /// <summary>The middle, seen from the object.</summary>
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

    /// <summary>The upright rectangle round it in the world, right at once after any move.</summary>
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

    /// <summary>How much wider the outline is all round, in the object's space.</summary>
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

    /// <summary>The object moved or the shape changed; what follows from it is worked out when somebody asks.</summary>
    internal void Reshape()
    {
        outdated = true;
        if (Running) ShapeGrid.Moved(this);
    }

    void Refresh()
    {
        // Moves are only told to shapes that are switched on.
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
        // Seen from behind, the corners run the other way round.
        if (area < 0) Array.Reverse(points);
        empty = area == 0 && round <= 0;
    }
}
