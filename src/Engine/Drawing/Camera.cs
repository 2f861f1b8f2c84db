using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// An orthographic camera that looks along its z axis, without near or far clipping. Screen points are pixels from the lower left corner, viewport
/// points are fractions of the picture.
/// </summary>
public sealed class Camera : Component
{
    static readonly List<Camera> Active = [];

    static Camera() => World.OnReset(Active.Clear);

    /// <summary>The cameras that are switched on, in the order they draw; while the player is asked a <see cref="Question"/>, only its own.</summary>
    public static IReadOnlyList<Camera> All => (IReadOnlyList<Camera>?)Question.Cameras ?? Active;

    /// <summary>The scene's main camera: the first that is marked so.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in Active)
                if (camera.IsMain) return camera;
            return null;
        }
    }

    /// <summary>The topmost screen camera that shows the layer.</summary>
    public static Camera? Foremost(int layer)
    {
        for (var i = All.Count - 1; i >= 0; i--)
            if (All[i] is { Target: null } camera && (camera.Mask >> layer & 1) != 0) return camera;
        return null;
    }

    public bool IsMain { get; set; }

    /// <summary>World units from the middle of the picture to its upper edge; the width follows from the picture's shape.</summary>
    public float HalfHeight { get; set; } = 5;

    /// <summary>The layers that it shows.</summary>
    public LayerMask Mask { get; set; } = LayerMask.All;

    /// <summary>Cameras draw over those with a lower depth.</summary>
    public int Depth
    {
        get;
        set
        {
            field = value;
            if (Active.Remove(this)) Insert();
        }
    }

    /// <summary>Fills the picture first; without one the camera draws over what is there.</summary>
    public Color? ClearColor { get; set; }

    /// <summary>Flips the picture horizontally.</summary>
    public bool Mirrored { get; set; }

    /// <summary>Render target; null draws to the screen.</summary>
    public CameraTexture? Target { get; set; }

    /// <summary>The picture's size in pixels.</summary>
    public Vector2 PictureSize => Target is { } target ? new(target.Width, target.Height) : Screen.Size;

    /// <summary>Half of what it sees, in world units.</summary>
    public Vector2 HalfSize
    {
        get
        {
            var picture = PictureSize;
            return new(HalfHeight * picture.X / picture.Y, HalfHeight);
        }
    }

    /// <summary>From the middle of the picture to its upper right corner, along the camera's own axes.</summary>
    internal Vector2 Corner => Mirrored ? HalfSize * new Vector2(-1, 1) : HalfSize;

    public Vector2 WorldToViewport(Vector3 world)
    {
        var seen = Transform.DirectionFromWorld(world - Transform.Position);
        return seen.XY() / (Corner * 2) + new Vector2(.5f);
    }

    public Vector2 WorldToScreen(Vector3 world) => WorldToViewport(world) * PictureSize;

    /// <summary>How far in front of the camera a point lies.</summary>
    public float DepthOf(Vector3 world) => Vector3.Dot(world - Transform.Position, Transform.Forward);

    /// <summary>The point under a viewport point, this far in front of the camera.</summary>
    public Vector3 ViewportToWorld(Vector2 viewport, float depth = 0) =>
        Transform.Position + Transform.DirectionToWorld(((viewport - new Vector2(.5f)) * Corner * 2).WithZ(depth));

    public Vector3 ScreenToWorld(Vector2 screen, float depth = 0) => ViewportToWorld(screen / PictureSize, depth);

    public Ray ScreenRay(Vector2 screen) => new(ScreenToWorld(screen), Transform.Forward);

    /// <summary>The point of a flat object's own plane under a screen point, in the object's space. False when the plane is seen from its edge.</summary>
    public bool ScreenToLocal(Transform flat, Vector2 screen, out Vector2 local)
    {
        var ray = ScreenRay(screen);
        var hit = ray.Hits(flat.Position, flat.Forward, out var distance);
        local = hit ? flat.PointFromWorld(ray.At(distance)).XY() : default;
        return hit;
    }

    public bool IsOver(UiRect rect, Vector2 screen) => ScreenToLocal(rect, screen, out var local) && rect.Area.Contains(local);

    /// <summary>What a rectangle covers on the screen.</summary>
    public Area ScreenArea(UiRect rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.WorldCorners(corners);
        // From behind or mirrored, left and right have changed places.
        var (one, other) = (WorldToScreen(corners[0]), WorldToScreen(corners[2]));
        return Area.FromCorners(Vector2.Min(one, other), Vector2.Max(one, other));
    }

    /// <summary>Its visuals, sorted back to front on each call.</summary>
    public ReadOnlySpan<Visual> Visuals
    {
        get
        {
            Picture.Sort();
            return Picture.Visuals;
        }
    }

    internal CameraPicture Picture => field ??= new(this);

    private protected override void RunningChanged()
    {
        if (!Active.Remove(this)) Insert();
    }

    void Insert()
    {
        var at = Active.Count;
        while (at > 0 && Active[at - 1].Depth > Depth) at--;
        Active.Insert(at, this);
    }
}
