namespace Keepfall.Game;

/// <summary>Shrinks the target while pressed, and optionally recolours its label.</summary>
public sealed class UIBtnAnimation : Component, IPointerDown, IPointerUp
{
    const float PressTime = .3f, ReleaseTime = .6f;

    /// <summary>Pressed scale, relative to the initial one.</summary>
    public float scale = .7f;

    /// <summary>Releases with an elastic ease instead of a single overshoot.</summary>
    public bool isBounce;

    public bool isChangeUI;
    public Color downColor, upColor;

    /// <summary>Defaults to this object.</summary>
    public Transform? target;

    float InitScale;
    Tween running;

    public void OnPointerDown(PointerEvent e) => Show(scale, PressTime, Ease.Unset, downColor);

    public void OnPointerUp(PointerEvent e) => Show(1, ReleaseTime, isBounce ? Ease.ElasticOut : Ease.BackOut, upColor);

    protected override void OnWake()
    {
        target = target.Live() ?? Transform;
        InitScale = target.LocalScale.X;
    }

    void Show(float size, float seconds, Ease ease, Color color)
    {
        running.Stop();
        running = target!.Tween(Prop.Scale, new(size * InitScale), seconds).With(ease);
        if (isChangeUI) target!.Object.Child(0).Get<Label>()!.Color = color;
    }
}
