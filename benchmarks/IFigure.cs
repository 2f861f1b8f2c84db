namespace Keepfall.Bench;

/// <summary>A ratio that isn't one of two running times, such as a size or the worst frame of many. Add a new one to the list in Program.cs.</summary>
interface IFigure
{
    double Limit { get; }

    double Measure();
}
