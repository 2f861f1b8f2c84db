using System.Numerics;

namespace Keepfall.Game;

/// <summary>Places, turns and scales a unit. What isn't given stays as it is.</summary>
public sealed class NFA_SetUnitPos : NFInstantAction
{
    [NFReads<NFUnitInfo>] public string? targetNFUnit;
    [NFReads<Vector3>] public string? targetPos, targetAngle, targetScale;

    /// <summary>For position and angles; the scale is always local.</summary>
    [NFParam] public bool worldSpace = true;

    protected override void Run(object? arg)
    {
        if (UnitAt(targetNFUnit) is not { Transform: var place } target) return;
        if (!targetPos.IsNullOrEmpty())
        {
            if (worldSpace) target.PlaceAt(Read<Vector3>(targetPos));
            else place.LocalPosition = Read<Vector3>(targetPos);
        }
        if (!targetAngle.IsNullOrEmpty())
        {
            if (worldSpace) place.WorldAngles = Read<Vector3>(targetAngle);
            else place.LocalAngles = Read<Vector3>(targetAngle);
        }
        place.LocalScale = Read(targetScale, place.LocalScale);
    }
}
