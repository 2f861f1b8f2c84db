/*
 * Exchanges health values with the behaviour tree by setting the target's fields directly,
 * bypassing the harm pipeline. A target that can't be harmed is skipped, and then the outputs
 * aren't written either.
 */
namespace Keepfall.Game;

/// <summary>Reads a unit's health and maximum, then overwrites them: no clamping, no event, no number.</summary>
public sealed class NFA_ChangeUnitHpValue : NFInstantSyncAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string opUnit = "";
    [NFWrites<float>] public string? currentValue, currentMaxValue;
    [NFReads<float>] public string? changeValue, changeMaxValue;

    protected override void DeclareKeys()
    {
        SetBBKeys<NFUnitInfo>(opUnit);
        foreach (var key in (ReadOnlySpan<string?>)[currentValue, currentMaxValue, changeValue, changeMaxValue]) SetBBKeys<float>(key);
    }

    protected override void Run()
    {
        if (UnitAt(opUnit) is not NFHarmableUnit target) return;
        // The outputs are written before the fields change, so they hold the values from before
        // this node.
        Write(currentValue, target.hp);
        Write(currentMaxValue, target.maxHp);
        // The present value is the fallback, so health and maximum can be changed independently.
        target.hp = Read(changeValue, target.hp);
        target.maxHp = Read(changeMaxValue, target.maxHp);
    }
}
