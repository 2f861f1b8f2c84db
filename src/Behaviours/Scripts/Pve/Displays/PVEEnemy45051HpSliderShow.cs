namespace Keepfall.Game;

/// <summary>The heart crystal's own health bar. Place it where the bar goes.</summary>
public sealed class PVEEnemy45051HpSliderShow : CanvasDisplay
{
    /// <summary>Has an image "hpSlider".</summary>
    public Template tempTemplate = null!;

    protected override void Begin()
    {
        CreateElement<Image>(tempTemplate);
        if (Element?.Child("hpSlider")?.Get<Image>() is { } fill) EachStep(() => Follow(fill));
    }

    void Follow(Image fill)
    {
        if (unit is not NFHarmableUnit { maxHp: > 0 } crystal || NFCamera.current?.canvas is not { } canvas) return;
        Element!.Transform.Position = TrasformTool.WorldPostionToCanvas(Transform.Position, canvas);
        fill.FillAmount = crystal.hp / crystal.maxHp;
    }
}
