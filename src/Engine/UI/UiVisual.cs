using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Something visible that fills a rectangle on a canvas and may take touches.</summary>
public abstract class UiVisual : Visual
{
    Area drawnArea;

    /// <summary>Whether it is a hit-test target, even when transparent. Otherwise touches pass through it.</summary>
    public bool Touchable { get; set; } = true;

    public UiRect Rect => Object.Rect;

    /// <summary>Whether a point inside the rectangle, in the visual's own space, counts as on it.</summary>
    public virtual bool Touches(Vector2 point) => true;

    protected override bool NeedsRedraw() => Rect.Area != drawnArea;

    protected sealed override void Build(QuadBuffer quads)
    {
        drawnArea = Rect.Area;
        Build(quads, drawnArea);
    }

    /// <summary>Writes the quads for the rectangle <paramref name="area"/>.</summary>
    protected abstract void Build(QuadBuffer quads, Area area);
}
