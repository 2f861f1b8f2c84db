/*
 * Each callback runs after the slider's own handling of the event; assigning a new one replaces
 * the last, and null is skipped.
 */
namespace Keepfall.Game;

/// <summary>A slider with begin-drag and end-drag callbacks.</summary>
public sealed class MySlider : Slider
{
    public Action? BeiginDrag { get; set; }

    public Action? EndDrag { get; set; }

    public override void OnBeginDrag(PointerEvent e)
    {
        base.OnBeginDrag(e);
        BeiginDrag?.Invoke();
    }

    public override void OnEndDrag(PointerEvent e)
    {
        base.OnEndDrag(e);
        EndDrag?.Invoke();
    }
}
