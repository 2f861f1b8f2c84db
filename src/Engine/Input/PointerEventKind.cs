namespace Keepfall.Engine;

/// <summary>What can happen with the pointer. The window reports the first four; the rest follows from them and from what lies under the pointer.</summary>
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
