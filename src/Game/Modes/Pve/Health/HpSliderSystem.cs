namespace Keepfall.Game;

/// <summary>Places the monsters' health bars over them and lets their trails sink.</summary>
public sealed class HpSliderSystem : TSSystem<HpSliderComponent>
{
    /// <summary>Seconds after the last change until a bar hides.</summary>
    public static float hideTime;

    /// <summary>Percent of the full health that a trail sinks in a second.</summary>
    public static float hpDownSpeed;

    protected override bool FindBase => true;

    protected override void Update(HpSliderComponent bar)
    {
        if (bar.targetHpComponent is null || !(bar.currentHp > 0))
        {
            world.RemoveEntity(bar.entity!);
            return;
        }
        if (!bar.isShow || NFCamera.current is not { } camera) return;
        bar.transform.Position = TrasformTool.WorldPostionToCanvas(bar.CreatePos(), camera.canvas);
        bar.entity!.Object.SetActiveWithCheck(true);
        if (bar.showHp != bar.currentHp)
        {
            bar.hideCountTime = hideTime;
            bar.showHp = MathF.Max(bar.currentHp, bar.showHp - hpDownSpeed / 100 * bar.maxHp * TSWorld.baseUpdateTime);
            bar.SetShowHpSlider();
        }
        else if (!bar.isBoss && (bar.hideCountTime -= TSWorld.baseUpdateTime) <= 0)
        {
            bar.isShow = false;
            bar.entity.Object.Active = false;
        }
    }
}
