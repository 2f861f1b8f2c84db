using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Comes in from the side whenever its object is switched on, to where it was at that moment.</summary>
public sealed class SlideIn : Component
{
    Tween running;
    Vector2 place;

    /// <summary>Where it starts, seen from its place.</summary>
    public Vector2 From { get; set; }

    public float Seconds { get; set; } = .5f;

    public float Delay { get; set; }

    protected override void OnEnable()
    {
        var rect = Object.Rect;
        place = rect.AnchoredPosition;
        rect.AnchoredPosition += From;
        running = rect.Tween(Prop.Anchored, place, Seconds).With(Ease.QuintOut).After(Delay);
    }

    protected override void OnDisable()
    {
        if (!running.Active) return;
        running.Stop();
        Object.Rect.AnchoredPosition = place;
    }
}
