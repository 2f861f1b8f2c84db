namespace Keepfall.Game;

/// <summary>Destroys the listed bars, which live on the fight's canvas, when it is destroyed itself.</summary>
public sealed class NFHpSlider2 : QelComponent
{
    public Slider[] sliders = [];

    protected override void OnDestroy()
    {
        foreach (var slider in sliders) slider.Live()?.Object.Destroy();
    }
}
