namespace Keepfall.Game;

/// <summary>A progress bar of a card's fragments, out of those that the unlock or the next level costs.</summary>
public sealed class FragmentBar : Component
{
    public Slider slider = null!;
    public Image fill = null!;
    public Label label = null!;
    public Sprite normalSlider = null!, canLvUpSlider = null!, maxLvSlider = null!;

    public void Show(CardState card)
    {
        fill.Sprite = card.AtTop ? maxLvSlider : card.Enough ? canLvUpSlider : normalSlider;
        Show(card.Progress, card.BarText);
    }

    public void Show(float progress, string text)
    {
        slider.Value = progress;
        label.Text = text;
    }
}
