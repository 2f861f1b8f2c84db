namespace Keepfall.Game;

/// <summary>Keeps a number between two bounds. The lower one is tested first and may lie above the upper one.</summary>
public sealed class NFA_ClampValue : NFInstantAction
{
    [NFFormula(Needed = true)] public string? fromData, minData, maxData;
    [NFWrites<float>(Needed = true)] public string? toData;

    protected override void Run(object? arg)
    {
        var (value, min, max) = (Evaluate(fromData), Evaluate(minData), Evaluate(maxData));
        Write(toData, value < min ? min : value > max ? max : value);
    }
}
