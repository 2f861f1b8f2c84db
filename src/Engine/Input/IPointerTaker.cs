namespace Keepfall.Engine;

/// <summary>For components that choose at run time which pointer events they take; all others implement the interface of each event.</summary>
public interface IPointerTaker
{
    bool Takes(PointerEventKind kind);

    void OnPointer(PointerEventKind kind, PointerEvent e);
}
