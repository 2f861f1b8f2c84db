namespace Keepfall.Game;

/// <summary>A slider that tells when the player begins to drag it and when he lets go.</summary>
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
