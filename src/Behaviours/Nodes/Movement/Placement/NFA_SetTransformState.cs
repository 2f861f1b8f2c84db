using System.Numerics;

namespace Keepfall.Game;

/// <summary>Sets an object's position, angles or scale.</summary>
public sealed class NFA_SetTransformState : NFInstantAction
{
    public enum SetType { 位置, 旋转, 缩放 }

    [NFReads<Transform>] public string? setTargetTrans;
    [NFParam] public SetType setType;
    [NFParam] public Vector3 posVec, angleVec, scaleVec;

    /// <summary>Each takes the place of its fixed value.</summary>
    [NFReads<Vector3>] public string? posVecName, angleVecName, scaleVecName;

    /// <summary>For position and angles; the scale is always local.</summary>
    [NFParam] public bool worldSpace;

    protected override void Run(object? arg)
    {
        if (Read<Transform>(setTargetTrans).Live() is not { } target) return;
        switch (setType)
        {
            case SetType.位置 when worldSpace: target.Position = Read(posVecName, posVec); break;
            case SetType.位置: target.LocalPosition = Read(posVecName, posVec); break;
            case SetType.旋转 when worldSpace: target.WorldAngles = Read(angleVecName, angleVec); break;
            case SetType.旋转: target.LocalAngles = Read(angleVecName, angleVec); break;
            case SetType.缩放: target.LocalScale = Read(scaleVecName, scaleVec); break;
        }
    }
}
