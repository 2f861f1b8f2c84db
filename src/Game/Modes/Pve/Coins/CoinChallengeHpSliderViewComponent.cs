namespace Keepfall.Game;

/// <summary>Draws the bar on top, the next one below it, and how many are left.</summary>
public sealed class CoinChallengeHpSliderViewComponent : Component
{
    public Text sliderNumber = null!, hpNumber = null!;
    public Image currentSlider = null!, baseSlider = null!;

    /// <summary>The first bar has the first colour, the last one the last.</summary>
    public Sprite[] sliderBgs = [];

    /// <param name="left">The bars left, with the current one.</param>
    /// <param name="health">That of the current one.</param>
    public void Show(int left, int all, float health, float full)
    {
        sliderNumber.Text = $"x{left}";
        hpNumber.Text = $"{health + (left - 1) * full:0}/{all * full:0}";
        currentSlider.FillAmount = health / full;
        currentSlider.Sprite = ColourOf(left, all);
        baseSlider.Object.Active = left > 1;
        if (left > 1) baseSlider.Sprite = ColourOf(left - 1, all);
    }

    Sprite ColourOf(int bar, int all) => sliderBgs[bar == all ? 0 : Math.Max(0, sliderBgs.Length - bar)];
}
