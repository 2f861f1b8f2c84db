using System.Globalization;

namespace Keepfall.Game;

/// <summary>Gives a unit energy, or takes it, and shows the amount above the unit.</summary>
public sealed class NFA_AddEnergy : NFInstantSyncAction
{
    const float NumberLift = .7f;

    /// <summary>The number has one decimal, and is never 0.</summary>
    const float LeastShown = .05f;

    [NFReads<NFUnitInfo>] public string? targetUnit;
    [NFFormula] public string? value;
    [NFParam] public bool cantShowNum;

    protected override void DeclareKeys()
    {
        SetBBKeys<NFUnitInfo>(targetUnit);
        SetBBKeys<float>(value);
    }

    protected override void Run()
    {
        if ((NFHarmableUnit?)UnitAt(targetUnit) is not { } target) return;
        var amount = Evaluate(value);
        target.energy += amount;
        if (cantShowNum || MathF.Abs(amount) < LeastShown || NFCamera.current?.canvas is not { } canvas) return;

        var at = TrasformTool.WorldPostionToCanvas((target.harmPos ?? target.heart!).Position, canvas).AddY(NumberLift);
        HarmNumberManager.current?.ShowNums(
            amount.ToString("0.#", CultureInfo.InvariantCulture), canvas.Transform, at, NumColor.yellow, amount > 0 ? EnergyType.Add : EnergyType.Diff,
            hitType: HarmHitType.None);
    }
}
