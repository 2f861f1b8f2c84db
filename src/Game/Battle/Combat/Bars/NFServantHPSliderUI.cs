namespace Keepfall.Game;

/// <summary>A servant's health, with the sealed part of its maximum. A replacement layer, such as a shield, shows in another picture.</summary>
public sealed class NFServantHPSliderUI : HitBar
{
    public Slider slider = null!;
    public Slider? sealSlider;
    public CanvasGroup canvasGroup = null!;
    public Sprite? defaultImage, replaceImage;

    /// <summary>Of the opponents in the castle challenge, where many of both sides stand close together.</summary>
    public Sprite? monsterImage;

    bool IsMonster => CastleCoreController.Current is not null && nFUnit is { } unit && SideOf(unit) == 2;

    protected override CanvasGroup Group => canvasGroup;

    public override void Init(NFUnit? unit)
    {
        base.Init(unit);
        ShowFill();
        if (sealSlider is not null) sealSlider.Value = 0;
    }

    public override void ResetReplaceFunc()
    {
        base.ResetReplaceFunc();
        ShowFill();
    }

    /// <param name="data">"Update" shows the bar as a hit would.</param>
    public override void SetData(object data)
    {
        if (data is "Update") NFHarmableUnit_OnHarm(null);
    }

    protected override bool Prepare(NFHarmEvent? hit) => hit is not { value: 0 };

    protected override void ShowValues()
    {
        var max = (replaceState ? GetReplaceMaxValueFunc : GetMaxValueFunc)!();
        slider.Value = Share((replaceState ? GetReplaceCurrentValueFunc : GetCurrentValueFunc)!(), max);
        if (sealSlider is not null) sealSlider.Value = replaceState ? 0 : Share(nFHarmableUnit?.SealedHp ?? 0, max);
    }

    void ShowFill()
    {
        if (slider.Bar?.Get<Image>() is { } fill) fill.Sprite = replaceState ? replaceImage : IsMonster ? monsterImage : defaultImage;
    }
}
