/*
 * Evaluates the formula on each run and writes its result, fraction included, to the key.
 */
namespace Keepfall.Game;

public sealed class NFA_FloatCalculation : NFInstantAction
{
    [NFFormula(Needed = true)] public string? calculation;
    [NFWrites<float>(Needed = true)] public string? setKey;

    protected override void Run(object? arg) => Write(setKey, Evaluate(calculation));
}
