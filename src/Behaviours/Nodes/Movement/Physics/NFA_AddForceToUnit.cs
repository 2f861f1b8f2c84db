using System.Numerics;

namespace Keepfall.Game;

/// <summary>Pushes a unit.</summary>
public sealed class NFA_AddForceToUnit : NFMotionAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? targetUnit;

    /// <summary>The direction; its length multiplies the strength.</summary>
    [NFReads<Vector3>(Needed = true)] public string? scoler;
    [NFFormula(Needed = true)] public string? addForce;

    /// <summary>Heavy units are pushed as far as light ones.</summary>
    [NFParam] public bool useTargetMass;

    /// <summary>The push doesn't switch gravity on.</summary>
    [NFParam] public bool dontOpenG;

    protected override NFUnit? Target => UnitAt(targetUnit);

    protected override void Apply(NFTransform motion)
    {
        var push = Read<Vector3>(scoler) * Evaluate(addForce) * (useTargetMass ? motion.unit.GetDefP("mass", 1f) : 1);
        motion.AddImpulse(push.X, push.Y, openG: !dontOpenG);
    }
}
