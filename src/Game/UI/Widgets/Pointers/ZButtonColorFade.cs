namespace Keepfall.Game;

/// <summary>A button that keeps its size and lights up while it is pressed.</summary>
public sealed class ZButtonColorFade : ZButton
{
    const float Lit = .15f, FadeTime = .3f;

    public Color defaultColor = Color.White with { A = 0 };

    /// <summary>Lies over the button.</summary>
    public Image Img = null!;

    protected override void OnWake()
    {
        Img.Color = defaultColor;
        StateChanged += state =>
        {
            if (anima) Img.Tween(Prop.Alpha, state == ControlState.Pressed ? Lit : 0, FadeTime);
        };
    }
}
