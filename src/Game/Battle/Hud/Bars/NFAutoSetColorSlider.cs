namespace Keepfall.Game;

/// <summary>A plain bar that takes a <see cref="Color"/> as its data.</summary>
public sealed class NFAutoSetColorSlider : NFDefaultSliderUI
{
    public Image fillImage = null!;

    public override void SetData(object data)
    {
        if (data is Color color) fillImage.Color = color;
    }
}
