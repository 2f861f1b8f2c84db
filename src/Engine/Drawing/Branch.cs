using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>The order, alpha and clipping that a subtree inherits from the canvases, groups and masks above it.</summary>
sealed class Branch
{
    readonly List<Vector2> corners = [];
    readonly List<Vector3> sides = [];
    Branch? above;
    Canvas? canvas;
    CanvasGroup? group;
    Mask? mask;

    /// <summary>The root branch, for everything without a canvas, group or mask above it.</summary>
    public static readonly Branch Trunk = new();

    public int Order { get; private set; }

    public float Alpha { get; private set; } = 1;

    /// <summary>The root canvas's transform. Everything on a canvas sorts at that depth, whatever its own z.</summary>
    public Transform? Plane { get; private set; }

    /// <summary>The nearest branch with a mask, this one included.</summary>
    public Branch? Clip { get; private set; }

    public Branch? NextClip => above?.Clip;

    /// <summary>Four sides for each piece of the mask, in the picture being drawn: (x, y) lies in a piece when each (x, y, 1) · side is positive.</summary>
    public ReadOnlySpan<Vector3> Sides => CollectionsMarshal.AsSpan(sides);

    public void Grow(Branch from, Canvas? newCanvas, CanvasGroup? newGroup, Mask? newMask)
    {
        above = from;
        canvas = newCanvas;
        group = newGroup;
        mask = newMask;
        Plane = from.Plane ?? newCanvas?.Transform;
        Clip = newMask is null ? from.Clip : this;
    }

    /// <summary>A branch that waits in the pool must not keep destroyed objects in memory.</summary>
    public void Release() => Grow(Trunk, null, null, null);

    /// <summary>Recomputes order and alpha, which can change without the tree changing. Parents must be refreshed first.</summary>
    public void Refresh()
    {
        Order = canvas is { } own && (own.OverrideOrder || above!.Plane is null) ? own.Order : above!.Order;
        Alpha = above!.Alpha * (group?.Alpha ?? 1);
    }

    public void RefreshSides(in View view)
    {
        if (mask is null) return;
        corners.Clear();
        sides.Clear();
        mask.AddPieces(corners);
        var map = view.Map(mask.Transform);
        // Seen from behind or mirrored, the corners go round the other way.
        var turn = MathF.Sign(map.GetDeterminant());
        for (var i = 0; i < corners.Count; i++)
        {
            var from = Vector2.Transform(corners[i], map);
            var along = Vector2.Transform(corners[i % 4 == 3 ? i - 3 : i + 1], map) - from;
            var inward = new Vector2(along.Y, -along.X) * turn;
            sides.Add(new(inward, -Vector2.Dot(inward, from)));
        }
    }

    /// <summary>False if a group or a rectangular mask, here or above, keeps touches at a screen point from the subtree.</summary>
    public bool TakesTouchAt(Camera camera, Vector2 screen) =>
        above is null ||
        group is not { BlocksRaycasts: false } && (mask is not RectMask || camera.IsOver(mask.Object.Rect, screen)) && above.TakesTouchAt(camera, screen);
}
