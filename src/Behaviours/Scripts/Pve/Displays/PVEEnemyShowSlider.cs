namespace Keepfall.Game;

/// <summary>A health bar over an enemy, with a second fill that sinks after the first. Place it where the bar goes.</summary>
public class PVEEnemyShowSlider : CanvasDisplay
{
    /// <summary>The share of the bar that the second fill covers in a step.</summary>
    const float TrailStep = .05f;

    /// <summary>A slider with an image "Fill2".</summary>
    public Template tempSlider = null!;

    Slider? slider;
    Image? fill2;

    protected override string WithoutUnit => "可伤害单位才可挂载！！";

    protected override NFUnit? FindUnit() => Object.FindAbove<NFHarmableUnit>();

    protected override void Begin()
    {
        slider = CreateElement<Slider>(tempSlider);
        fill2 = Element?.Child("Fill2")?.Get<Image>();
        fill2?.FillAmount = 1;
        EachStep(Follow);
    }

    protected virtual void Follow()
    {
        if (slider is null || unit is not NFHarmableUnit { maxHp: > 0 } owner || NFCamera.current?.canvas is not { } canvas) return;
        slider.Object.Active = Object.ActiveInScene && !unit.GetInfo()!.hidden;
        slider.Transform.Position = TrasformTool.WorldPostionToCanvas(Transform.Position, canvas);
        slider.Value = owner.hp / owner.maxHp;
        if (fill2 is not null) fill2.FillAmount += Math.Clamp(slider.Value - fill2.FillAmount, -TrailStep, TrailStep);
    }
}
