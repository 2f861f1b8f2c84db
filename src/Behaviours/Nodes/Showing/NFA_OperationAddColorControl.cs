/*
 * Evaluates a formula and passes the result, not clamped here, to the AddColorControl below the
 * unit's object; without a unit or control, the formula isn't even evaluated.
 */
namespace Keepfall.Game;

/// <summary>Sets a unit's opacity.</summary>
public sealed class NFA_OperationAddColorControl : NFInstantAction
{
    public enum Operation { 设置透明度 }

    [NFParam] public Operation operation;
    [NFReads<NFUnitInfo>(Needed = true)] public string operationInfo = "";

    /// <summary>0 to 1.</summary>
    [NFFormula] public string? inAlpha;

    protected override void Run(object? arg)
    {
        if (operation == Operation.设置透明度) StandingUnitAt(operationInfo)?.Object.FindBelow<AddColorControl>()?.SetAlpha(Evaluate(inAlpha));
    }
}
