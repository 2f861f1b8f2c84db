using System.Numerics;

namespace Keepfall.Game;

/// <summary>Reads an axis of a unit from its record, which also works once the unit is gone.</summary>
public sealed class NFA_GetUnitTowards : NFInstantAction
{
    public enum TowardsType { X轴正, Y轴正, Z轴正, X轴负, Y轴负, Z轴负 }

    [NFReads<NFUnitInfo>(Needed = true)] public string unitName = "";
    [NFParam] public TowardsType towardsType;
    [NFWrites<Vector3>(Needed = true)] public string? towards;

    Vector3 Axis => towardsType switch
    {
        TowardsType.Y轴正 => Vector3.UnitY,
        TowardsType.Z轴正 => Vector3.UnitZ,
        TowardsType.X轴负 => -Vector3.UnitX,
        TowardsType.Y轴负 => -Vector3.UnitY,
        TowardsType.Z轴负 => -Vector3.UnitZ,
        _ => Vector3.UnitX,
    };

    protected override void Run(object? arg) => Write(towards, Vector3.Transform(Axis, Require<NFUnitInfo>(unitName).rotation));
}
