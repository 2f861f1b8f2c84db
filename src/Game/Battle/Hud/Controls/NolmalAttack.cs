using System.Numerics;

namespace Keepfall.Game;

/// <summary>The free area of the fight screen, where the player aims and shoots. It forwards pointer positions in screen pixels.</summary>
public sealed class NolmalAttack : Component, IPointerDown, IPointerUp, IPointerClick, IDrag
{
    public event QelEvent<NolmalAttack, Vector2>? StartDrag;
    public event QelEvent<NolmalAttack, Vector2>? Drag;
    public event QelEvent<NolmalAttack, Vector2>? EndDrag;
    public event QelEvent<NolmalAttack, Vector2>? Click;

    public void OnPointerDown(PointerEvent e) => StartDrag?.Invoke(this, e.Position);

    public void OnDrag(PointerEvent e) => Drag?.Invoke(this, e.Position);

    public void OnPointerUp(PointerEvent e) => EndDrag?.Invoke(this, e.Position);

    public void OnPointerClick(PointerEvent e) => Click?.Invoke(this, e.Position);
}
