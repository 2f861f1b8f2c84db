namespace Keepfall.Game;

/// <summary>Opens the merge panel. It acts when pressed, so that a press which slips off still counts.</summary>
public sealed class MargeBtn : Component, IPointerDown, IDrag
{
    public event QelEvent<MargeBtn>? OnClick;

    public void OnPointerDown(PointerEvent e) => OnClick?.Invoke(this);

    /// <summary>Keeps the drag from the skill button below.</summary>
    public void OnDrag(PointerEvent e) { }
}
