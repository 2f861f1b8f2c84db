namespace Keepfall.Game;

/// <summary>Plays a hero's awakening while the buff's "爆气状态" is true.</summary>
public sealed class NFActionMount_00050Control : UnitScript<NFBuff>
{
    /// <summary>Seconds from the start of the screen's show to the burst of the hero's view.</summary>
    const float BurstDelay = .5f;

    QelRoutine? waitRoleBoom;
    bool showTip;

    protected override void OnFrame()
    {
        if (!Life.Alive || unit.GetDefP("爆气状态", false, noSec: true) == showTip) return;
        if (showTip) End();
        else Awaken();
    }

    protected override void End()
    {
        waitRoleBoom?.Stop();
        if (showTip && unit.addToUnitInfo?.unit.Live() is NFRole hero) hero.roleBase?.EndBoom();
        showTip = false;
    }

    void Awaken()
    {
        showTip = true;
        if (unit.addToUnitInfo?.unit is not NFRole hero) return;
        waitRoleBoom = After(BurstDelay, () => hero.Live()?.roleBase?.StartBoom());
        if (hero.IsControlled)
        {
            ZUITool.Vibrate(VibrateType.强);
            if (ZUITool.GetCurrentHeroSound("hero_juexing") is { } voice) ZSoundTool.PlayHeroSound(voice, type: ZSoundTool.SoundType.ui);
        }
        GameWidget.instance.Live()?.PlayJuexing(hero);
    }
}
