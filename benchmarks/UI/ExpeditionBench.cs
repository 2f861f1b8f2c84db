using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>The expedition's screen.</summary>
abstract class ExpeditionBench : ScreenBench
{
    /// <param name="columns">How many are uncovered.</param>
    protected ExpeditionBench(int columns)
    {
        ExpeditionSample.Fill(Player, columns);
        Map = Open<BigMapWidget>();
    }

    protected BigMapWidget Map { get; }
}
