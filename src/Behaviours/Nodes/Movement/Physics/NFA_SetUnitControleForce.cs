using System.Numerics;

namespace Keepfall.Game;

/// <summary>Sets how strongly the node's own unit steers toward its target speed.</summary>
public sealed class NFA_SetUnitControleForce : NFMotionAction
{
    [NFParam] public Vector2 forceValue;

    /// <summary>When set, used instead of the fixed value.</summary>
    [NFReads<Vector2>] public string? forceValueName;

    protected override NFUnit? Target => WithBody(unit);

    protected override void Apply(NFTransform motion)
    {
        var force = Read(forceValueName, forceValue);
        motion.SetControlForceX(force.X);
        motion.SetControlForceY(force.Y);
    }
}
