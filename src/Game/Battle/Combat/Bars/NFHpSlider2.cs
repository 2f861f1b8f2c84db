namespace Keepfall.Game;

/// <summary>Owns bars that lie on the fight's canvas, and takes them along when it is destroyed.</summary>
public sealed class NFHpSlider2 : QelComponent
{
    public Slider[] sliders = [];

    protected override void OnDestroy()
    {
        foreach (var slider in sliders) slider.Live()?.Object.Destroy();
    }
}
