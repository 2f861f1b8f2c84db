using System.Numerics;

namespace Keepfall.Game;

/// <summary>A card of the castle challenge. A press chooses it or puts it back; it can also be dragged to where it shall be used.</summary>
public abstract class FightCard : Component, IPointerDown, IBeginDrag, IDrag, IEndDrag
{
    bool isDragged, hasLeft;

    public abstract bool CanUse { get; }

    protected abstract bool IsChosen { get; }

    public void OnPointerDown(PointerEvent e)
    {
        if (e.Button != PointerButton.Left || !CanUse) return;
        if (IsChosen) PutBack();
        else Choose();
    }

    public void OnBeginDrag(PointerEvent e) => (isDragged, hasLeft) = (e.Button == PointerButton.Left && CanUse, false);

    public void OnDrag(PointerEvent e)
    {
        if (!isDragged || hasLeft || Pointer.Over?.FindAbove<FightCard>() == this) return;
        hasLeft = true;
        // The press that began the drag of a chosen card has put it back.
        if (!IsChosen) Choose();
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (hasLeft) Drop(e.Position);
        isDragged = hasLeft = false;
    }

    protected abstract void Choose();

    protected abstract void PutBack();

    /// <summary>It was dragged out of itself and let go at a point of the screen.</summary>
    protected abstract void Drop(Vector2 screen);
}
