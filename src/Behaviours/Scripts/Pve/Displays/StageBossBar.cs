using System.Numerics;

namespace Keepfall.Game;

/// <summary>The large bar of a stage's boss, where waves have theirs.</summary>
[Needs(StageValues.Monster)]
public sealed class StageBossBar : CanvasDisplay
{
    static readonly Vector3 place = new(0, 6.8f, 0);

    /// <summary>The share of the bar that the trail sinks in a step.</summary>
    const float TrailStep = .01f;

    /// <summary>Has the images "CurrentSlider", "ShowSlider" and "Head", and the texts "Level" and "Name".</summary>
    public Template bar = null!;

    Image? health, trail;
    float fullWidth, trailShare;

    protected override void Begin()
    {
        health = CreateElement<TSEntity>(bar)?.Object.Child("CurrentSlider")?.Get<Image>();
        if (health is null) return;
        trail = Element!.Child("ShowSlider")!.Get<Image>();
        fullWidth = health.Object.Rect.Size.X;
        trailShare = 1;
        var row = GamePara.pveMonster[Need<int>(StageValues.Monster)];
        Element.Child("Head")?.Get<Image>()?.Sprite = NewPveDamageInfoItem.HeadOf(row);
        Element.Child("Name")?.Get<Text>()?.Text = unit.info.GetVal("name", "")!;
        Element.Child("Level")?.Get<Text>()?.Text = $"Lv.{unit.unitLevel}";
        EachStep(() =>
        {
            Element.Transform.Position = TrasformTool.WorldPostionToCanvas(place, NFCamera.current?.canvas);
            Show((NFHarmableUnit)unit);
        });
    }

    void Show(NFHarmableUnit boss)
    {
        var share = boss.hp / boss.maxHp;
        trailShare = MathF.Max(share, trailShare - TrailStep);
        BossHpSliderComponent.SetWidth(health!, fullWidth, share);
        BossHpSliderComponent.SetWidth(trail!, fullWidth, trailShare);
    }
}
