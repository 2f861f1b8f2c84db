namespace Keepfall.Game;

/// <summary>A hint that lights up every few seconds.</summary>
public sealed class TipUIAnim : Component
{
    const float FadeTime = .3f;

    public Image rect = null!;

    protected override void OnStart()
    {
        rect.Color = rect.Color.WithAlpha(0);
        Tween.InOrder(rect.Tween(Prop.Alpha, 1, FadeTime), Tween.Wait(.1f), rect.Tween(Prop.Alpha, 0, FadeTime), Tween.Wait(2)).Repeat();
    }
}
