using System.Numerics;

namespace Keepfall.Game;

/// <summary>Creates an effect at the origin of a transform.</summary>
public sealed class NFA_GetEffect2 : NFEffectAction
{
    /// <summary>Defaults to the fight's transform.</summary>
    [NFReads<Transform>] public string? parentTranspath;

    [NFParam] public bool reInitLocalEularAngle;

    /// <summary>The effect ends with the node's unit at the latest.</summary>
    [NFParam] public bool addToUnitInitEffect;

    protected override void Run(object? arg)
    {
        var effect = Create(effectTemplateName, unit.GetInfo()!.position, Read<Transform>(parentTranspath));
        if (effect is not null)
        {
            effect.Transform.LocalPosition = Vector3.Zero;
            if (reInitLocalEularAngle) effect.Transform.LocalAngles = Vector3.Zero;
            effect.MyStart();
            if (addToUnitInitEffect) unit.AddEffect(effect);
        }

        Write(effectObj, effect);
    }
}
