using System.Numerics;

namespace Keepfall.Game;

/// <summary>Base of the nodes that create effects.</summary>
public abstract class NFEffectAction : NFInstantAction
{
    [NFParam(NFIDType.Effect, Needed = true)] public string effectTemplateName = "";

    /// <summary>Receives the effect; null when there is none of that name.</summary>
    [NFWrites<FightEffect>] public string? effectObj;

    /// <summary>A direction for one of the effect's axes; only the first that is given counts.</summary>
    [NFReads<Vector3>] public string? effectRight, effectUp, effectForward;

    /// <summary>Definitions may set it; nothing reads it.</summary>
    [NFParam] public bool checkSame;

    /// <summary>Creates the effect in the unit's skin, rotated by the parameters. Restart it once it is positioned.</summary>
    /// <param name="parent">Null for the fight.</param>
    protected FightEffect? Create(string name, Vector3 position, Transform? parent)
    {
        var rotation = !effectRight.IsNullOrEmpty() ? Angles.Between(Vector3.UnitX, Read<Vector3>(effectRight))
            : !effectUp.IsNullOrEmpty() ? Angles.Between(Vector3.UnitY, Read<Vector3>(effectUp))
            : !effectForward.IsNullOrEmpty() ? Angles.Between(Vector3.UnitZ, Read<Vector3>(effectForward))
            : Quaternion.Identity;
        return EffectManager.current?.CreateEffect(name, position, rotation, parent ?? NFFight.current?.Transform, unit.createUnitParam?.skinSuffix);
    }
}
