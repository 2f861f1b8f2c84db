using System.Numerics;

namespace Keepfall.Game;

/// <summary>Plays a hero's awakening while the buff's "爆气状态" is true.</summary>
public sealed class NFActionMount_00050Control : UnitScript<NFBuff>
{
    /// <summary>Seconds from the start of the screen's show to the burst of the hero's view.</summary>
    const float BurstDelay = .5f;

    /// <summary>World units: where the tip appears above the ground, and how far it springs.</summary>
    const float TipHeight = 6, TipWay = 3;

    public Template? baoqiTemplate;

    SceneObject? baoqiObj;
    QelRoutine? waitRoleBoom;
    bool showTip;

    /// <summary>A message from the buff's tree: a sign springs out beside the hero, swells and fades.</summary>
    public void ShowTip()
    {
        if (baoqiTemplate is null || NFCamera.current is not { canvas: { } canvas } camera) return;
        if (unit.addToUnitInfo is not { unit: NFRole { team: { } team }, teamType: (TeamType.Left or TeamType.Right) and var side }) return;
        var start = team.rolePosition with { Y = TipHeight } + Vector3.UnitX * (side == TeamType.Left ? 1 : -1);
        var end = start + Vector3.UnitX * (camera.revertImage ? -TipWay : TipWay);
        baoqiObj.Live()?.Destroy();
        var tip = baoqiObj = baoqiTemplate.Create(canvas.Object);
        tip.Transform.LocalPosition = TrasformTool.WorldPostionToCanvas(start, canvas);
        Tween.InOrder(
            tip.Transform.Tween(Prop.LocalPosition, TrasformTool.WorldPostionToCanvas(end, canvas), .75f).With(Ease.ElasticOut),
            Tween.Together(tip.Transform.Tween(Prop.Scale, new Vector3(1.5f), 1), tip.Get<Image>()!.Tween(Prop.Alpha, 0f, 1)))
            .WhenDone(() => tip.Live()?.Destroy());
    }

    protected override void OnFrame()
    {
        if (!Life.Alive || unit.GetDefP("爆气状态", false, noSec: true) == showTip) return;
        if (showTip) End();
        else Awaken();
    }

    protected override void End()
    {
        waitRoleBoom?.Stop();
        baoqiObj.Live()?.Destroy();
        if (showTip && unit.addToUnitInfo?.unit.Live() is NFRole hero) hero.roleBase?.EndBoom();
        showTip = false;
    }

    void Awaken()
    {
        showTip = true;
        if (unit.addToUnitInfo?.unit is not { } awakened) return;
        if (awakened is NFRole hero)
        {
            waitRoleBoom = After(BurstDelay, () => hero.Live()?.roleBase?.StartBoom());
            if (hero.IsControlled)
            {
                ZUITool.Vibrate(VibrateType.强);
                if (ZUITool.GetCurrentHeroSound("hero_juexing") is { } voice) ZSoundTool.PlayHeroSound(voice, type: ZSoundTool.SoundType.ui);
            }
        }
        GameWidget.instance.Live()?.PlayJuexing(awakened);
    }
}
