namespace Keepfall.Game;

/// <summary>Forwards drag events, for items that aren't inside the view they scroll.</summary>
public sealed class ScrollEventBubble : Component, IPointerTaker
{
    /// <summary>Receives the drags; defaults to the parent.</summary>
    public SceneObject? target;

    public bool Takes(PointerEventKind kind) => kind is PointerEventKind.BeginDrag or PointerEventKind.Drag or PointerEventKind.EndDrag;

    public void OnPointer(PointerEventKind kind, PointerEvent e) => PointerEvents.Send(target ?? Object.Parent, kind, e);
}
