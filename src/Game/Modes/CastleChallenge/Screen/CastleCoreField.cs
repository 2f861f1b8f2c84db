namespace Keepfall.Game;

/// <summary>The field behind the controls of a castle challenge. It takes the presses that place, aim and choose.</summary>
public sealed class CastleCoreField : Component, IPointerDown, IPointerUp
{
    public event QelEvent<PointerEvent>? Pressed, Released;

    /// <summary>The pointer is over it, and over no control.</summary>
    public bool Hovered => Pointer.Over == Object;

    public void OnPointerDown(PointerEvent e) => Pressed?.Invoke(e);

    public void OnPointerUp(PointerEvent e) => Released?.Invoke(e);
}
