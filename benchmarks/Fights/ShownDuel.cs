using Keepfall.Duels;
using Keepfall.Game;

namespace Keepfall.Bench;

static class ShownDuel
{
    /// <summary>Starts a duel of two computer players in the open <see cref="BenchWindow"/>, and returns when the heroes may act.</summary>
    public static Duel Start(int seed)
    {
        HeadlessFight.Prepare();
        var previous = NFFight.current;
        var duel = DuelPlan.Any.Start(seed);
        while (!duel.IsOver && (NFFight.current == previous || NFFight.current is not { isStartShowOver: true })) BenchWindow.RunFrame();
        return duel;
    }
}
