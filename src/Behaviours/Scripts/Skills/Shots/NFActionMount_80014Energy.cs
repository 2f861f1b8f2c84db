/*
 * Waits one step, then adds the bar to the creator's own bars and ties its removal to whichever of
 * the two lives ends first. Without a living, harmable creator that has bars, nothing is shown.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows the unit's energy as a yellow bar above its creator, for as long as the unit lives.</summary>
[Needs("总能量", "当前能量")]
public sealed class NFActionMount_80014Energy : UnitScript
{
    const int Layer = 10;
    const string BarName = "能量进度";

    static readonly Color yellow = new(1, .9215686f, .01568628f, 1);

    protected override void Begin() => Run(MainTask());

    IEnumerator MainTask()
    {
        yield return null;
        if (unit.creater is not { destroyed: false, unit: NFHarmableUnit creator }) yield break;
        if (creator.Object.FindBelow<NFProgressBarManager>() is not { } bars) yield break;
        // The bar gets functions, not numbers, so total, current energy and visibility can be read
        // afresh.
        var bar = bars.Add(
            Layer, ProgressBarType.自定义颜色条, BarName, () => Need<float>("总能量"), () => Need<float>("当前能量"),
            () => Life.Alive && creator.ShowSliderUI && NFFight.current is { fightEnd: false });
        if (bar is null) yield break;
        bar.SetData(yellow);
        Life.OnEitherEnd(creator.Life, () =>
        {
            // The bar may already be gone by then.
            if (bar.IsLive()) bars.Remove(Layer, BarName);
        });
    }
}
