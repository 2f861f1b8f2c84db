using Keepfall.Engine;

namespace Keepfall.Bench;

/// <summary>Memory or the number of components, whichever has grown more, after the twentieth fight against after the second.</summary>
sealed class FightsInARow : IFigure
{
    public double Limit => 1.02;

    public double Measure()
    {
        var early = After(2);
        var late = After(18);
        return Math.Max(late.Bytes / early.Bytes, late.Components / early.Components);
    }

    static (double Bytes, double Components) After(int fights)
    {
        for (var i = 0; i < fights; i++) WholeFight.Play(seed: 1);
        return (GC.GetTotalMemory(forceFullCollection: true), World.FindAll<Component>(inactiveToo: true).Count);
    }
}
