namespace Keepfall.Engine;

/// <summary>The window reports the first four kinds; <see cref="PointerRouter"/> derives the rest.</summary>
public enum PointerEventKind
{
    Move,
    Down,
    Up,
    Wheel,
    Enter,
    Exit,
    Click,
    BeginDrag,
    Drag,
    EndDrag,
}
