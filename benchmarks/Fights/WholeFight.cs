using System.Diagnostics;
using Keepfall.ContentBuilder;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>The time that a whole fight takes without a window, from its setup to its end, in percent of the time that a player sits through.</summary>
sealed class WholeFight : IFigure
{
    public double Limit => 1;

    public double Measure()
    {
        // The first one compiles the code and loads the templates.
        Play(seed: 1);
        var (start, watch) = (Engine.Time.UnscaledNow, Stopwatch.StartNew());
        Play(seed: 2);
        return 100 * watch.Elapsed.TotalSeconds / (Engine.Time.UnscaledNow - start);
    }

    /// <summary>A practice fight between two full castles.</summary>
    public static void Play(int seed, double seconds = 600)
    {
        if (ZUserData.instance is null) ProjectContent.Open(static _ => { });
        HeadlessFight.Prepare();
        var (left, right) = (GamePara.gameConfig.GetVal("ThreeLeftCastle", ""), GamePara.gameConfig.GetVal("ThreeRightCastle", ""));
        var fight = HeadlessFight.Start(Duelist.Setup(new(100005, Castle: left), new(100009, Castle: right)), seed);
        HeadlessFight.RunUntil(() => fight.fightEnd, seconds);
    }
}
