namespace Keepfall.Game;

/// <summary>Makes something smaller while it is pressed, and colours its text if it should.</summary>
public sealed class UIBtnAnimation : Component, IPointerDown, IPointerUp
{
    const float PressTime = .3f, ReleaseTime = .6f;

    /// <summary>Of the size it had at first.</summary>
    public float scale = .7f;

    /// <summary>It swings when it is released, instead of only going a little too far.</summary>
    public bool isBounce;

    public bool isChangeUI;
    public Color downColor, upColor;

    /// <summary>What is scaled; without one the object itself.</summary>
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
