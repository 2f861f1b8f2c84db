using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A bar over a unit that shows one of its values as a share of another. It hides while the value is 0.</summary>
public sealed class PVEEnemyShowExtureSlider : CanvasDisplay
{
    /// <summary>A slider.</summary>
    public Template goo = null!;

    /// <summary>The names of the two values.</summary>
    public string value = "", maxValue = "";

    /// <summary>From the unit's top to the bar.</summary>
    public Vector3 showPos = new(0, 1.2f, 0);

    /// <summary>Switches the bar off, for a template that takes over another's.</summary>
    public bool cantUse;

    protected override string? WithoutUnit => cantUse ? null : $"只能挂载在可伤害单位    {Object.Name}";

    protected override NFUnit? FindUnit() => Object.FindAbove<NFHarmableUnit>();

    protected override void Begin()
    {
        if (!cantUse) Run(Show());
    }

    IEnumerator Show()
    {
        yield return null;
        while (NFFight.current is { showFinish: false }) yield return null;
        if (!unit.HasP(value) || !unit.HasP(maxValue) || CreateElement<Slider>(goo) is not { } slider) yield break;
        while (true)
        {
            var share = unit.GetP<float>(value) / unit.GetP<float>(maxValue);
            Element!.Active = unit.ShowSliderUI && share > 0;
            slider.Value = share;
            Element.Transform.Position = TrasformTool.WorldPostionToCanvas(Top + showPos, NFCamera.current?.canvas);
            yield return null;
        }
    }

    Vector3 Top
    {
        get
        {
            var top = unit.heart!.Position;
            foreach (var shape in ((NFColliderUnit)unit).nfCollider.colls) top.Y = MathF.Max(top.Y, shape.Bounds.Max.Y);
            return top;
        }
    }
}
