namespace Keepfall.Bench;

/// <summary>A step with 400 projectiles against one with 200.</summary>
sealed class ArrowsGrowth : IFigure
{
    const int Turns = 5;

    public double Limit => 2.2;

    public double Measure()
    {
        // In turns, so that a busy spell of the machine hits both; the first turn also compiles the code.
        var turns = Enumerable.Range(0, Turns).Select(static _ => (Few: Barrage.Time(200), Many: Barrage.Time(400))).ToList();
        return turns.Min(static turn => turn.Many) / turns.Min(static turn => turn.Few);
    }
}
