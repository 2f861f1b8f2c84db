namespace Keepfall.Game;

/// <summary>A bar's fill that is cut off instead of squeezed, and turns red at low health. It lies over the whole bar.</summary>
public sealed class NFHpSlider3 : Image
{
    const float LowShare = .2f;

    /// <summary>Defaults to the nearest slider among the parents.</summary>
    public Slider? _BloodSlider;

    public Sprite? redTexture, greenTextre;

    protected override void OnLateFrame()
    {
        if ((_BloodSlider ??= Object.FindAbove<Slider>()) is not { Value: >= 0 } bar) return;
        FillFrom = FillFrom.Left;
        FillAmount = bar.Part;
        Sprite = bar.Value == 0 ? null : bar.Value < LowShare * bar.Max ? redTexture : greenTextre;
    }
}
