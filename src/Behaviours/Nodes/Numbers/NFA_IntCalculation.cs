namespace Keepfall.Game;

/// <summary>Evaluates a formula and cuts off the fraction.</summary>
public sealed class NFA_IntCalculation : NFInstantAction
{
    [NFFormula(Needed = true)] public string? calculation;
    [NFWrites<int>(Needed = true)] public string? setKey;

    protected override void Run(object? arg) => Write(setKey, (int)Evaluate(calculation));
}
