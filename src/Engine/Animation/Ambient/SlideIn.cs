using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Slides the object to its current position whenever it is enabled.</summary>
public sealed class SlideIn : Component
{
    Tween running;
    Vector2 place;

    /// <summary>Start offset from that position.</summary>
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
