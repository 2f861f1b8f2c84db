/*
 * Scrolls two copies of one map there and back, one of them with ornaments far beyond the view.
 * Only the map being scrolled is active.
 */
using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>Scrolling over a map of the exploration that goes on far out of view, against the map alone.</summary>
sealed class ExplorationScroll : ScreenBench, IComparison
{
    const float Step = 12;

    readonly NewPveMap large, small;

    public ExplorationScroll()
    {
        var screen = Open<NewPveWidget>();
        // It waits for a server.
        screen.Get<CanvasGroup>()!.Alpha = 1;
        screen.Object.Add<ExplorationSample>();
        World.RunFor(1, 1 / 60.0);
        large = screen.pveMap!;
        // Copied before the ornaments are multiplied, so the small map keeps the usual ones.
        small = large.Copy(large.Object.Parent);
        small.Load(firstLoad: true);
        // Ten sets of the same ornaments, each 5000 further on: the first keeps its places, the
        // last is moved by 45,000.
        large.mapOrnament.SetDataList(
            from land in Enumerable.Range(0, 10)
            from ornament in PveMap.Instance!.ornaments
            select new PveOrnament { spName = ornament.spName, pos = ornament.pos + new GridPos(0, 5000 * land) });
        World.RunFor(1, 1 / 60.0);
        large.Object.Active = small.Object.Active = false;
    }

    public double Limit => 1.3;

    public double? BytesLimit => 1.05;

    public void Ours() => Scroll(large);

    public void Theirs() => Scroll(small);

    static void Scroll(NewPveMap map)
    {
        map.Object.Active = true;
        for (var frame = 0; frame < 2 * Frames; frame++)
        {
            // As many steps back as forth, so each run starts from the same place.
            map.scroll.Content.AnchoredPosition += new Vector2(frame < Frames ? -Step : Step, 0);
            RunFrame();
        }
        map.Object.Active = false;
    }
}
