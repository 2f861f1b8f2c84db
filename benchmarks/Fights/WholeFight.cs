using System.Diagnostics;
using Keepfall.ContentBuilder;
using Keepfall.Duels;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>The time that duels of two computer players take without a window, from setup to end, in percent of the time that a player sits through.</summary>
sealed class WholeFight : IFigure
{
    const int Fights = 4, WarmUpRounds = 4;

    public double Limit => 1;

    public double Measure()
    {
        // The templates load in the first round, but the JIT optimises in the background and takes longer on a busy machine.
        for (var round = 0; round < WarmUpRounds; round++) PlayRound();
        var (start, watch) = (Engine.Time.UnscaledNow, Stopwatch.StartNew());
        PlayRound();
        return 100 * watch.Elapsed.TotalSeconds / (Engine.Time.UnscaledNow - start);
    }

    public static void Play(int seed)
    {
        if (ZUserData.instance is null) ProjectContent.Open(static _ => { });
        HeadlessFight.Prepare();
        if (DuelPlan.Any.Start(seed).PlayHeadless().Result is null) throw new InvalidOperationException($"The duel of seed {seed} didn't end.");
    }

    static void PlayRound()
    {
        for (var seed = 1; seed <= Fights; seed++) Play(seed);
    }
}
