using System.Numerics;
using Keepfall.Engine;

namespace Keepfall.Driving;

/// <summary>What is on the screen in one frame, and where the pointer can reach it.</summary>
sealed class Sight
{
    /// <summary>The points of a target's area that are tried, relative to its size, from the middle outwards.</summary>
    static readonly Vector2[] Tries =
    [
        .. from x in new[] { .5f, .3f, .7f, .1f, .9f, .02f, .98f } from y in new[] { .5f, .3f, .7f, .1f, .9f, .02f, .98f }
           orderby Vector2.Distance(new(x, y), new(.5f))
           select new Vector2(x, y),
    ];

    /// <summary>Each object with something visible on or below it.</summary>
    readonly Dictionary<SceneObject, Shown> shown = [];
    readonly Dictionary<Visual, int> drawingOrder = [];

    /// <summary>What masks leave to see of everything below an object; nothing where a group is transparent.</summary>
    readonly Dictionary<SceneObject, Area> clips = [];

    public Sight()
    {
        foreach (var camera in Camera.All.Where(camera => camera.Target is null))
        {
            clips.Clear();
            foreach (var visual in camera.Visuals)
            {
                var order = drawingOrder[visual] = drawingOrder.Count;
                if (VisibleArea(visual, camera) is not { Width: > 0, Height: > 0 } area) continue;
                if (visual is Label { Text.Length: > 0, Color.A: > 0 } label) Labels.Add(label);
                var touchable = visual is UiVisual { Touchable: true };
                for (var at = visual.Object; at is not null; at = at.Parent)
                {
                    shown[at] = shown.TryGetValue(at, out var known)
                        ? known with { Area = known.Area.Union(area), Touchable = known.Touchable || touchable }
                        : new(area, order, touchable);
                }
            }
        }
    }

    /// <summary>The visible texts, from back to front.</summary>
    public List<Label> Labels { get; } = [];

    /// <summary>Everything on the screen, covered or not, from back to front.</summary>
    public IEnumerable<SceneObject> Objects => shown.Keys;

    /// <summary>The objects that take clicks or drags.</summary>
    public IEnumerable<SceneObject> Controls => Objects.Where(at => shown[at].Touchable && ControlOf(at) == at);

    /// <summary>The nearest object at or above this one that takes clicks or drags.</summary>
    public static SceneObject? ControlOf(SceneObject? at)
    {
        SceneObject?[] takers =
        [
            PointerEvents.Taker(at, PointerEventKind.Down), PointerEvents.Taker(at, PointerEventKind.Click), PointerEvents.Taker(at, PointerEventKind.Drag),
        ];
        return Lineage(at).FirstOrDefault(takers.Contains);
    }

    /// <summary>The object and all above it.</summary>
    public static IEnumerable<SceneObject> Lineage(SceneObject? at)
    {
        for (; at is not null; at = at.Parent) yield return at;
    }

    public Vector2 CenterOf(SceneObject target) => shown[target].Area.Center;

    /// <summary>A screen point at which a press goes to the target; null when it is covered or takes no presses right now.</summary>
    public Vector2? Reach(SceneObject target) => PointOf(target) is { } point && !ClickPause.Covers(target, point) ? point : null;

    Vector2? PointOf(SceneObject target)
    {
        var (area, order, touchable) = shown[target];
        var control = ControlOf(target);
        Vector2? onChild = null;
        foreach (var part in Tries)
        {
            var point = area.Min + area.Size * part;
            var front = HitTest.Front(point, still: true);
            var inside = Lineage(front?.Object).Contains(target);
            if (control is not null && ControlOf(front?.Object) == control) return point;
            if (control is null && (touchable ? inside : front is null || drawingOrder[front] < order)) return point;
            if (inside && control != target) return point;
            if (inside) onChild ??= point;
        }
        // A list full of buttons has no free spot, but a drag from one of them reaches it.
        return onChild;
    }

    /// <summary>Whether its middle isn't covered by something touchable, other than parts of its own control.</summary>
    public bool IsUncovered(SceneObject target) =>
        HitTest.Front(CenterOf(target), still: true) is not { } front || drawingOrder[front] <= shown[target].Order || PointOf(target) is not null;

    Area VisibleArea(Visual visual, Camera camera)
    {
        if (visual.Color.A <= 0 && visual is not UiVisual { Touchable: true }) return default;
        return ClipOf(visual.Object, camera) is { Width: > 0, Height: > 0 } clip ? AreaOf(visual, camera).Intersect(clip) : default;
    }

    Area ClipOf(SceneObject at, Camera camera)
    {
        if (clips.TryGetValue(at, out var known)) return known;
        var clip = at.Parent is { } parent ? ClipOf(parent, camera) : new(0, 0, Screen.Width, Screen.Height);
        if (at.Get<CanvasGroup>() is { Running: true, Alpha: <= .01f }) clip = default;
        else if (at.Get<RectMask>() is { Running: true }) clip = clip.Intersect(camera.ScreenArea(at.Rect));
        return clips[at] = clip;
    }

    static Area AreaOf(Visual visual, Camera camera)
    {
        if (visual is UiVisual ui)
        {
            var area = camera.ScreenArea(ui.Rect);
            // A text may be larger than its rectangle, which can be a point.
            return visual is Label && visual.Transform.PointToWorld(Vector3.One) != visual.Transform.Position ? area.Union(Around(area.Center)) : area;
        }
        Area? bounds = null;
        foreach (var vertex in visual.Quads.Vertices)
        {
            var corner = Around(camera.WorldToScreen(visual.Transform.PointToWorld(vertex.Position.WithZ())));
            bounds = bounds?.Union(corner) ?? corner;
        }
        return bounds ?? default;

        static Area Around(Vector2 point) => Area.FromCorners(point - Vector2.One, point + Vector2.One);
    }

    /// <param name="Order">The place of its first visual in the drawing order.</param>
    readonly record struct Shown(Area Area, int Order, bool Touchable);
}
