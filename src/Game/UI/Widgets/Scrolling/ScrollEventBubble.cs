namespace Keepfall.Game;

/// <summary>Hands the drags of its object on, for items that lie beside the view they scroll.</summary>
public sealed class ScrollEventBubble : Component, IPointerTaker
{
    /// <summary>Who is dragged instead; without one the parent.</summary>
    public SceneObject? target;

    public bool Takes(PointerEventKind kind) => kind is PointerEventKind.BeginDrag or PointerEventKind.Drag or PointerEventKind.EndDrag;

    public void OnPointer(PointerEventKind kind, PointerEvent e) => PointerEvents.Send(target ?? Object.Parent, kind, e);
}
