using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Finds the UI visuals under a screen point, front to back across all canvases, respecting masks and groups that ignore touches.</summary>
public static class HitTest
{
    static readonly List<UiVisual> First = [];

    /// <summary>The frontmost touchable visual at the point.</summary>
    /// <param name="still">Nothing has moved since <see cref="Camera.Visuals"/> was last called, so they needn't be sorted again.</param>
    public static UiVisual? Front(Vector2 screen, bool still = false)
    {
        First.Clear();
        Collect(screen, First, null, 1, still);
        return First.Count > 0 ? First[0] : null;
    }

    /// <summary>All touchable visuals at the point, frontmost first; optionally of one canvas only.</summary>
    public static void All(Vector2 screen, List<UiVisual> into, Canvas? of = null)
    {
        into.Clear();
        Collect(screen, into, of, int.MaxValue);
    }

    static void Collect(Vector2 screen, List<UiVisual> into, Canvas? of, int most, bool still = false)
    {
        for (var i = Camera.All.Count - 1; i >= 0; i--)
        {
            var camera = Camera.All[i];
            if (camera.Target is not null) continue;
            var visuals = still ? camera.Picture.Visuals : camera.Visuals;
            var view = new View(camera);
            var point = screen / camera.PictureSize * 2 - Vector2.One;
            for (var k = visuals.Length - 1; k >= 0; k--)
            {
                if (visuals[k] is not UiVisual { Touchable: true } visual) continue;
                if (!Matrix3x2.Invert(view.Map(visual.Transform), out var back)) continue;
                var local = Vector2.Transform(point, back);
                if (!visual.Rect.Area.Contains(local) || !visual.Touches(local) || !visual.Branch.TakesTouchAt(camera, screen)) continue;
                if (of is not null && visual.Object.FindAbove<Canvas>() != of) continue;
                into.Add(visual);
                if (into.Count == most) return;
            }
        }
    }
}
