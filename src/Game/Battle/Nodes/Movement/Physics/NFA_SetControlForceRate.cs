namespace Keepfall.Game;

/// <summary>Takes away some of a unit's control over its speed; it comes back by itself.</summary>
public sealed class NFA_SetControlForceRate : NFMotionAction
{
    [NFReads<NFUnitInfo>] public string? opUnit;

    /// <summary>The share that is left, 0 to 1.</summary>
    [NFParam] public float forceValue;

    /// <summary>Takes the place of the fixed value.</summary>
    [NFReads<float>] public string? forceValueName;

    protected override NFUnit? Target => WithBody(UnitAt(opUnit));

    protected override void Apply(NFTransform motion) => motion.SetControlForceRate(Read(forceValueName, forceValue));
}
