namespace Keepfall.Game;

/// <summary>Sets how sharply the node's own unit can turn.</summary>
public sealed class NFA_SetUnitMaxDeflection : NFMotionAction
{
    /// <summary>Degrees, 0 to 180.</summary>
    [NFParam] public float maxDeflection;

    /// <summary>When set, used instead of the fixed value.</summary>
    [NFReads<float>] public string? maxDeflectionName;

    protected override NFUnit? Target => WithBody(unit);

    protected override void Apply(NFTransform motion) => motion.SetMaxDeflection(Read(maxDeflectionName, maxDeflection));
}
