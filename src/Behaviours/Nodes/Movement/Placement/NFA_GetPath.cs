namespace Keepfall.Game;

/// <summary>Finds an object below a unit by its path, and creates what is missing of it.</summary>
public sealed class NFA_GetPath : NFInstantAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? targetUnit;

    /// <summary>The path, or the name of a collecter with it.</summary>
    [NFParam] public string addPath = "";

    /// <summary>Receives the object; null when the unit is gone.</summary>
    [NFWrites<Transform>(Needed = true)] public string? trans;

    protected override void Run(object? arg) =>
        Write(trans, UnitAt(targetUnit) is { } root ? ObjectPath.GetOrCreatePath(root.Object, TextOrCollecter(addPath)).Transform : null);
}
