namespace Keepfall.Bench;

/// <summary>A step with 400 projectiles against one with 200.</summary>
sealed class ArrowsGrowth : IFigure
{
    public double Limit => 2.2;

    public double Measure()
    {
        // The first run only gets the code compiled.
        Barrage.Time(200);
        return Barrage.Time(400) / Barrage.Time(200);
    }
}
