namespace Keepfall.Game;

/// <summary>Lies over other controls and lets some pointer events through to them; the rest end here.</summary>
public sealed class VEventTraversal : Component, IPointerTaker
{
    static readonly List<UiVisual> _results = [];

    /// <summary>What it lets through.</summary>
    public PointerEventKind[] passes = [];

    /// <summary>Keeps the click that ends a drag.</summary>
    public bool ignoreDragClick;

    public bool Takes(PointerEventKind kind) => kind is not (PointerEventKind.Enter or PointerEventKind.Exit);

    public void OnPointer(PointerEventKind kind, PointerEvent e)
    {
        if (!passes.Contains(kind) || ignoreDragClick && e.Dragging && kind is PointerEventKind.Click or PointerEventKind.Up) return;
        HitTest.All(e.Position, _results);
        var below = _results.Find(hit => hit.Object != Object)?.Object;
        PointerEvents.Send(PointerEvents.Taker(below, kind), kind, e);
    }
}
