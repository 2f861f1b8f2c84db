namespace Keepfall.Game;

/// <summary>A card's fragments against those that its next step takes.</summary>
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
