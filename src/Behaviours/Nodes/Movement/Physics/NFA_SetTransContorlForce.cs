/*
 * Evaluates a formula for each axis and stores both results in the unit's motion component;
 * without a unit or component it leaves before evaluating.
 */
namespace Keepfall.Game;

/// <summary>Sets how strongly a unit steers toward its target speed.</summary>
public sealed class NFA_SetTransContorlForce : NFInstantSyncAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? unitName;
    [NFFormula] public string? forceValueX, forceValueY;

    protected override void DeclareKeys()
    {
        SetBBKeys<NFUnitInfo>(unitName);
        SetBBKeys<float>(forceValueX);
        SetBBKeys<float>(forceValueY);
    }

    protected override void Run()
    {
        if (UnitAt(unitName)?.trans is not { } motion) return;
        // Both axes are written in each run, so an empty formula doesn't skip its axis.
        motion.SetControlForceX(Evaluate(forceValueX));
        motion.SetControlForceY(Evaluate(forceValueY));
    }
}
