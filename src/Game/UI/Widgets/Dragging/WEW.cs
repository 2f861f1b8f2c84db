namespace Keepfall.Game;

/// <summary>Moves its object to where the right mouse button is pressed, for authors who look for a place.</summary>
public sealed class WEW : Component
{
    public Canvas? canvas;
    public UiRect? rectTransform;

    protected override void OnStart()
    {
        rectTransform = Object.Rect;
        canvas ??= Object.FindAbove<Canvas>();
    }

    protected override void OnFrame()
    {
        if (Pointer.WentDown(PointerButton.Right) && canvas?.Camera?.ScreenToLocal(canvas.Transform, Pointer.Position, out var place) == true)
            rectTransform!.AnchoredPosition = place;
    }
}
