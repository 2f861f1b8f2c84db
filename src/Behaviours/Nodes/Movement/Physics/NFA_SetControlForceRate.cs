namespace Keepfall.Game;

/// <summary>Lowers a unit's control-force rate, which then recovers by itself.</summary>
public sealed class NFA_SetControlForceRate : NFMotionAction
{
    [NFReads<NFUnitInfo>] public string? opUnit;

    /// <summary>The share that is left, 0 to 1.</summary>
    [NFParam] public float forceValue;

    /// <summary>When set, used instead of the fixed value.</summary>
    [NFReads<float>] public string? forceValueName;

    protected override NFUnit? Target => WithBody(UnitAt(opUnit));

    protected override void Apply(NFTransform motion) => motion.SetControlForceRate(Read(forceValueName, forceValue));
}
