namespace Keepfall.Game;

/// <summary>Finds a chain of named objects below a unit, and makes those that are missing.</summary>
public sealed class NFA_GetPath : NFInstantAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? targetUnit;

    /// <summary>Names separated by dots or slashes, or the name of a collecter with such a text.</summary>
    [NFParam] public string addPath = "";

    /// <summary>Receives the last object of the chain; null when the unit is gone.</summary>
    [NFWrites<Transform>(Needed = true)] public string? trans;

    protected override void Run(object? arg)
    {
        var names = TextOrCollecter(addPath).Split(['.', '/', '\\'], StringSplitOptions.RemoveEmptyEntries);
        Write(trans, UnitAt(targetUnit) is { } root ? names.Aggregate(root.Object, GetOrCreate).Transform : null);
    }

    static SceneObject GetOrCreate(SceneObject parent, string name) => parent.Child(name) ?? new(name, parent);
}
