/*
 * Fades the button's own image and the mask to DownColor on a press and back to white on release
 * or exit.
 */
namespace Keepfall.Game;

/// <summary>Shows a press by its colour instead of its size.</summary>
public sealed class NCSelectedBtn2 : NCSelectedBtn, IPointerDown, IPointerUp, IPointerExit
{
    const float DownTime = .3f, UpTime = .6f;

    public Color DownColor;

    void IPointerDown.OnPointerDown(PointerEvent e) => Tint(DownColor, DownTime, Ease.QuadOut);

    void IPointerUp.OnPointerUp(PointerEvent e) => Tint(Color.White, UpTime, Ease.BackOut);

    void IPointerExit.OnPointerExit(PointerEvent e) => Tint(Color.White, UpTime, Ease.BackOut);

    protected override void OnWake()
    {
        // Set before the base wakes, so that base.OnWake already finds it false.
        anima = false;
        base.OnWake();
    }

    void Tint(Color color, float seconds, Ease ease)
    {
        if (!enable) return;
        foreach (var image in (Image[])[Get<Image>()!, maskImage])
        {
            // A quick release would otherwise leave the press tween running against the new one on
            // the same colour.
            image.StopTweens();
            image.Tween(Prop.Color, color, seconds).With(ease);
        }
    }
}
