using System.Numerics;

namespace Keepfall.Game;

/// <summary>A servant's health bar and a second bar, drawn on the fight's canvas during each life.</summary>
public abstract class TwinBarDisplay : UnitScript<NFServant>
{
    /// <summary>Heights above the anchor, in the world space of the canvas.</summary>
    protected const float LowerBar = .15f, UpperBar = .25f;

    /// <summary>A canvas element with a slider.</summary>
    public Template hpSliderTemplate = null!;

    /// <summary>World units from the unit to the anchor of the bars.</summary>
    public Vector3 offset;

    readonly List<SceneObject> elements = [];

    /// <summary>Null while no bars are shown.</summary>
    protected Canvas? canvas { get; private set; }

    Slider hpSlider = null!, secondSlider = null!;

    protected Vector3 Anchor => TrasformTool.WorldPostionToCanvas(unit.Transform.Position + offset, canvas);

    protected abstract Template SecondTemplate { get; }

    /// <summary>The fill of the second bar, 0 to 1. NaN leaves it as it is.</summary>
    protected abstract float SecondValue { get; }

    protected abstract (float Health, float Second) Heights { get; }

    protected override void Begin()
    {
        canvas = NFCamera.current?.canvas;
        if (canvas is null) return;
        hpSlider = CreateElement(hpSliderTemplate).FindBelow<Slider>()!;
        secondSlider = CreateElement(SecondTemplate).FindBelow<Slider>()!;
        hpSlider.Value = 1;
        secondSlider.Value = 0;
    }

    protected override void End() => CloseObj();

    protected override void OnLateFrame()
    {
        if (canvas is null) return;
        if (NFFight.current is { fightEnd: false }) Show();
        else CloseObj();
    }

    protected virtual void Show()
    {
        var anchor = Anchor;
        elements[0].Transform.Position = anchor.AddY(Heights.Health);
        elements[1].Transform.Position = anchor.AddY(Heights.Second);
        Fill(hpSlider, unit.hp / unit.maxHp);
        Fill(secondSlider, SecondValue);
    }

    /// <summary>Creates a canvas element that is destroyed with the bars.</summary>
    protected SceneObject CreateElement(Template template)
    {
        elements.Add(template.Create(canvas!.Object));
        return elements[^1];
    }

    static void Fill(Slider bar, float share)
    {
        if (!float.IsNaN(share)) bar.Value = share;
    }

    void CloseObj()
    {
        foreach (var element in elements) element.Live()?.Destroy();
        elements.Clear();
        canvas = null;
    }
}
