using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>Scrolling over a map of the exploration with its 500 ornaments, against the same map with 50.</summary>
sealed class ExplorationScroll : ScreenBench, IComparison
{
    const float Step = 12;

    readonly NewPveMap many, few;

    public ExplorationScroll()
    {
        var screen = Open<NewPveWidget>();
        screen.Object.Add<ExplorationSample>();
        World.RunFor(1, 1 / 60.0);
        many = screen.pveMap!;
        few = many.Copy(many.Object.Parent);
        few.Load(firstLoad: true);
        few.mapOrnament.SetDataList(PveMap.Instance!.ornaments.Where(static (_, index) => index % 10 == 0));
        World.RunFor(1, 1 / 60.0);
        many.Object.Active = few.Object.Active = false;
    }

    public double Limit => 1.5;

    public double? BytesLimit => 1.05;

    public void Ours() => Scroll(many);

    public void Theirs() => Scroll(few);

    static void Scroll(NewPveMap map)
    {
        map.Object.Active = true;
        for (var frame = 0; frame < 2 * Frames; frame++)
        {
            map.scroll.Content.AnchoredPosition += new Vector2(frame < Frames ? -Step : Step, 0);
            RunFrame();
        }
        map.Object.Active = false;
    }
}
