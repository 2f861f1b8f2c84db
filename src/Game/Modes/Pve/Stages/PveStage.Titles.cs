namespace Keepfall.Game;

/// <summary>The banners of the steps.</summary>
public sealed partial class PveStage
{
    void Announce(StepTitleShow title)
    {
        if (title.pVEStepShowType == PVEStepShowType.NONE || GameWidget.instance is not { } hud) return;
        hud.stepBanner.Announce(title.title + ProgressOf(title), title.titleStartTime, title.titleTime, title.colorInt);
    }

    string ProgressOf(StepTitleShow title) => title.pVEStepShowType switch
    {
        PVEStepShowType.KILL_ENEMY => $" {enemies.Fallen(title.datas[0])}/{title.datas[1]}",
        PVEStepShowType.KILL_ZONE_ENEMY => $" {enemies.FallenOfZone(title.datas[0])}/{title.datas[1]}",
        _ => "",
    };
}
