namespace Keepfall.Engine;

// Components implement these to get the pointer events of their object, and of descendants that have no handler. The order for one press: down, begin
// drag, drags, up, click, end drag.

/// <summary>The pointer came onto the object or something below it, also during a drag.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent e);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent e);
}

public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}

/// <summary>The button was released, wherever that is; or the press ended because a drag began that belongs to another object.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}

/// <summary>Released over the object that was pressed, also after a drag on it.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent e);
}

/// <summary>The pressed pointer left its place by more than <see cref="Pointer.DragThreshold"/>.</summary>
public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent e);
}

public interface IDrag
{
    void OnDrag(PointerEvent e);
}

public interface IEndDrag
{
    void OnEndDrag(PointerEvent e);
}

public interface IWheel
{
    void OnWheel(PointerEvent e);
}
