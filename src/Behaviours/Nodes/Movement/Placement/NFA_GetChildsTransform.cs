using System.Numerics;

namespace Keepfall.Game;

/// <summary>Gives a unit and every active object below it the same local scale.</summary>
public sealed class NFA_GetChildsTransform : NFInstantAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? opUnit;
    [NFReads<float>(Needed = true)] public string? scaleRate;

    protected override void Run(object? arg)
    {
        if (opUnit.IsNullOrEmpty()) Log.Error($"{unit.Name}--{tree.name}:行为({id})有问题------");
        if (UnitAt(opUnit) is not { } target) return;
        var scale = new Vector3(Read<float>(scaleRate));
        foreach (var part in target.Object.FindAllBelow<Transform>()) part.LocalScale = scale;
    }
}
