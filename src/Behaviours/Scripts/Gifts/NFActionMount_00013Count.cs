namespace Keepfall.Game;

/// <summary>The bar of the bolts that the weathercock has left.</summary>
public sealed class NFActionMount_00013Count : CanvasDisplay
{
    const float Height = 3;

    /// <summary>A canvas element with a slider.</summary>
    public Template hpSlider = null!;

    Slider? slider;

    /// <summary>Called by name from the unit's tree.</summary>
    public void ShowCount(int count, int maxCount) => slider.Live()?.Value = (maxCount - count) / (float)maxCount;

    protected override void Begin()
    {
        slider = CreateElement<Slider>(hpSlider);
        slider?.Value = 1;
    }

    // Every frame: the weathercock drops onto its brick, and drops again when that breaks.
    protected override void OnLateFrame() => PlaceElement(Height);
}
