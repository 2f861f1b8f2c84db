namespace Keepfall.Game;

/// <summary>An overlay that forwards some kinds of pointer events to the control beneath and swallows the rest.</summary>
public sealed class VEventTraversal : Component, IPointerTaker
{
    static readonly List<UiVisual> _results = [];

    /// <summary>Don't forward the up and click that end a drag.</summary>
    public bool ignoreDragClick;

    /// <summary>The event kinds to forward.</summary>
    public bool pointerDown, pointerUp, pointerClick, beginDrag, endDrag, drag, scroll;

    public bool Takes(PointerEventKind kind) => kind is not (PointerEventKind.Enter or PointerEventKind.Exit);

    public void OnPointer(PointerEventKind kind, PointerEvent e)
    {
        if (!Passes(kind) || ignoreDragClick && e.Dragging && kind is PointerEventKind.Click or PointerEventKind.Up) return;
        HitTest.All(e.Position, _results);
        var below = _results.Find(hit => hit.Object != Object)?.Object;
        PointerEvents.Send(PointerEvents.Taker(below, kind), kind, e);
    }

    bool Passes(PointerEventKind kind) => kind switch
    {
        PointerEventKind.Down => pointerDown,
        PointerEventKind.Up => pointerUp,
        PointerEventKind.Click => pointerClick,
        PointerEventKind.BeginDrag => beginDrag,
        PointerEventKind.EndDrag => endDrag,
        PointerEventKind.Drag => drag,
        PointerEventKind.Wheel => scroll,
        _ => false,
    };
}
