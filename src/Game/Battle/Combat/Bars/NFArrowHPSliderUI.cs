namespace Keepfall.Game;

/// <summary>A projectile's health. Few projectiles survive a hit, so the bar itself is only made at the first one.</summary>
public sealed class NFArrowHPSliderUI : HitBar
{
    /// <summary>The bar to copy; must contain a slider.</summary>
    public CanvasGroup template = null!;

    CanvasGroup? canvasGroup;
    Slider? slider;

    protected override CanvasGroup? Group => canvasGroup;

    protected override bool Prepare(NFHarmEvent? hit)
    {
        if (canvasGroup is not null) return true;
        var copy = template.Object.Copy(Object);
        copy.Active = true;
        slider = copy.FindBelow<Slider>();
        canvasGroup = copy.Get<CanvasGroup>()!;
        canvasGroup.Alpha = 0;
        return true;
    }

    protected override void ShowValues() => slider!.Value = Share(GetCurrentValueFunc!(), GetMaxValueFunc!());
}
