using System.Numerics;
using System.Runtime.CompilerServices;

namespace Keepfall.Engine;

/// <summary>What a part of the scene's tree takes from canvases, groups and masks above it.</summary>
sealed class Branch
{
    Branch? above;
    Canvas? canvas;
    CanvasGroup? group;
    RectMask? mask;
    FourSides sides;

    /// <summary>Everything outside canvases hangs on this one.</summary>
    public static readonly Branch Trunk = new();

    public int Order { get; private set; }

    public float Alpha { get; private set; } = 1;

    /// <summary>Where the canvas at the top lies: all on it has the same depth, whatever its own z.</summary>
    public Transform? Plane { get; private set; }

    /// <summary>The nearest branch, this one included, that shows only a part.</summary>
    public Branch? Clip { get; private set; }

    public Branch? NextClip => above?.Clip;

    /// <summary>The rectangle's sides in the picture being drawn: a point (x, y) lies inside when each (x, y, 1) · side is positive.</summary>
    public ReadOnlySpan<Vector3> Sides => sides;

    public void Grow(Branch from, Canvas? newCanvas, CanvasGroup? newGroup, RectMask? newMask)
    {
        (above, canvas, group, mask) = (from, newCanvas, newGroup, newMask);
        Plane = from.Plane ?? newCanvas?.Transform;
        Clip = newMask is null ? from.Clip : this;
    }

    /// <summary>Orders and fades change without the tree changing; whoever calls goes from the trunk outwards.</summary>
    public void Refresh()
    {
        Order = canvas is { } own && (own.OverrideOrder || above!.Plane is null) ? own.Order : above!.Order;
        Alpha = above!.Alpha * (group?.Alpha ?? 1);
    }

    public void RefreshSides(in View view)
    {
        if (mask is null) return;
        var area = mask.Object.Rect.Area;
        var map = view.Map(mask.Transform);
        Span<Vector2> corners =
        [
            Vector2.Transform(area.Min, map), Vector2.Transform(new(area.X, area.Y + area.Height), map),
            Vector2.Transform(area.Max, map), Vector2.Transform(new(area.X + area.Width, area.Y), map),
        ];
        // Seen from behind or mirrored, the corners go round the other way.
        var turn = MathF.Sign(map.GetDeterminant());
        for (var i = 0; i < 4; i++)
        {
            var along = corners[(i + 1) % 4] - corners[i];
            var inward = new Vector2(along.Y, -along.X) * turn;
            sides[i] = new(inward, -Vector2.Dot(inward, corners[i]));
        }
    }

    /// <summary>Whether nothing here keeps touches from reaching what lies under a screen point.</summary>
    public bool TakesTouchAt(Camera camera, Vector2 screen) =>
        above is null ||
        group is not { BlocksRaycasts: false } && (mask is null || camera.IsOver(mask.Object.Rect, screen)) && above.TakesTouchAt(camera, screen);

    [InlineArray(4)]
    struct FourSides
    {
        Vector3 first;
    }
}
