using System.Numerics;

namespace Keepfall.Game;

/// <summary>Creates one effect or a group of them, at a position or on a unit. The name may be that of a collecter.</summary>
public sealed class NFA_GetEffect : NFEffectAction
{
    /// <summary>One effect, or a group of <see cref="angleCount"/> effects at the same place.</summary>
    public enum AngleType { 常规, 左右分散 }

    /// <summary>Defaults to the position of the node's unit.</summary>
    [NFReads<Vector3>] public string? createPos;

    [NFReads<NFUnitInfo>] public string? parentUnit;
    [NFFormula] public string? effectSize;

    /// <summary>Takes precedence over <see cref="effectSize"/>.</summary>
    [NFReads<Vector3>] public string? effectSizeVec;

    /// <summary>Only with a parent: names the local angles, or is "zero".</summary>
    [NFParam] public string? effectLocalEular;

    /// <summary>Only with a parent.</summary>
    [NFReads<Vector3>] public string? effectLocalPos;

    [NFParam] public AngleType angleType;
    [NFFormula] public string? angleCount;

    /// <summary>Definitions may set it; nothing reads it.</summary>
    [NFParam] public string? angleInterval;

    /// <summary>Receives the list of a group.</summary>
    [NFParam] public string? angleEffectObjs;

    protected override void Run(object? arg)
    {
        if (angleType == AngleType.常规) Write(effectObj, CreateOne());
        if (angleType != AngleType.左右分散) return;
        List<FightEffect> group = [];
        for (var left = (int)Evaluate(angleCount); left > 0; left--)
            if (CreateOne() is { } effect) group.Add(effect);
        if (!angleEffectObjs.IsNullOrEmpty()) tree.SetObjP(angleEffectObjs, group);
    }

    FightEffect? CreateOne()
    {
        var parent = UnitAt(parentUnit)?.Transform;
        if (Create(TextOrCollecter(effectTemplateName), Read(createPos, unit.GetInfo()!.position), parent) is not { } effect) return null;
        var place = effect.Transform;
        if (!effectSizeVec.IsNullOrEmpty()) place.LocalScale = Read<Vector3>(effectSizeVec);
        else if (!effectSize.IsNullOrEmpty()) place.LocalScale = new(Evaluate(effectSize));
        if (parent is not null)
        {
            if (!effectLocalEular.IsNullOrEmpty())
                place.LocalAngles = effectLocalEular.Equals("zero", StringComparison.OrdinalIgnoreCase) ? Vector3.Zero : Read<Vector3>(effectLocalEular);
            place.LocalPosition = Read(effectLocalPos, place.LocalPosition);
        }

        effect.MyStart();
        return effect;
    }
}
