namespace Keepfall.Bench;

/// <summary>A step with 200 projectiles between two full castles, against a tenth of the 40 ms that it lasts.</summary>
sealed class ArrowsStep : IFigure
{
    public double Limit => 1;

    public double Measure() => Barrage.Time(200) / .004;
}
