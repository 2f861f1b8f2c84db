/*
 * Shows a step's title and, for the two kill types, how many have fallen. Announce starts the
 * banner as the step begins. Run then calls Recount each frame, which rewrites the text only when
 * the number differs from counted.
 */
namespace Keepfall.Game;

/// <summary>The banners of the steps.</summary>
public sealed partial class PveStage
{
    /// <summary>What the banner says to have fallen.</summary>
    int? counted;

    void Announce(StepTitleShow title)
    {
        // Set before the return below, as TextOf reads it and Recount compares with it.
        counted = FallenFor(title);
        if (title.pVEStepShowType == PVEStepShowType.NONE || GameWidget.instance is not { } hud) return;
        hud.stepBanner.Announce(TextOf(title), title.titleStartTime, title.titleTime, title.colorInt);
    }

    /// <summary>Keeps the number on the banner up to date.</summary>
    void Recount()
    {
        if (rules.stepTitleShows.ElementAtOrDefault(step) is not { } title) return;
        var fallen = FallenFor(title);
        if (fallen == counted) return;
        counted = fallen;
        GameWidget.instance?.stepBanner.title.Text = TextOf(title);
    }

    /// <summary>
    /// With 3 fallen and "10" in datas[1], the title ends in 3/10; without a count it stands alone.
    /// </summary>
    string TextOf(StepTitleShow title) => counted is { } fallen ? $"{title.title} {fallen}/{title.datas[1]}" : title.title;

    int? FallenFor(StepTitleShow title) => title.pVEStepShowType switch
    {
        PVEStepShowType.KILL_ENEMY => enemies.Fallen(title.datas[0]),
        PVEStepShowType.KILL_ZONE_ENEMY => enemies.FallenOfZone(title.datas[0]),
        _ => null,
    };
}
