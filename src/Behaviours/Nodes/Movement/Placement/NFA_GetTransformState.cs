using System.Numerics;

namespace Keepfall.Game;

/// <summary>Copies an object's position, angles, scale and axes into values of the tree.</summary>
public sealed class NFA_GetTransformState : NFInstantAction
{
    [NFReads<Transform>] public string? listenTransName;

    /// <summary>In the world instead of relative to its parent. The local axes are always the unit vectors.</summary>
    [NFParam] public bool isWorld;
    [NFWrites<Vector3>] public string? posName, angleName, scaleName, rightName, upName, forwardName;

    protected override void Run(object? arg)
    {
        if (Read<Transform>(listenTransName).Live() is not { } source) return;
        Write(posName, isWorld ? source.Position : source.LocalPosition);
        Write(angleName, isWorld ? source.WorldAngles : source.LocalAngles);
        Write(scaleName, isWorld ? source.WorldScale : source.LocalScale);
        Write(rightName, isWorld ? source.Right : Vector3.UnitX);
        Write(upName, isWorld ? source.Up : Vector3.UnitY);
        Write(forwardName, isWorld ? source.Forward : Vector3.UnitZ);
    }
}
