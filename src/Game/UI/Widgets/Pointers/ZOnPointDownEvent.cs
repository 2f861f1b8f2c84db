namespace Keepfall.Game;

/// <summary>Tells when an area is pressed and released. The end of a drag counts as a press.</summary>
public sealed class ZOnPointDownEvent : Component, IPointerDown, IPointerUp, IBeginDrag, IDrag, IEndDrag
{
    bool draging;

    public event QelEvent? OnPointDown;
    public event QelEvent? OnPointUp;

    public void OnPointerDown(PointerEvent e)
    {
        if (!draging) OnPointDown?.Invoke();
    }

    public void OnPointerUp(PointerEvent e) => OnPointUp?.Invoke();

    public void OnBeginDrag(PointerEvent e) => draging = true;

    public void OnDrag(PointerEvent e) { }

    public void OnEndDrag(PointerEvent e)
    {
        draging = false;
        OnPointDown?.Invoke();
    }

    protected override void OnStart()
    {
        if (Get<UiVisual>() is null) Object.Add<TouchArea>();
    }
}
