/*
 * Resolves the class from its name, searches from the unit's scene object in the direction
 * checkType gives, and stores the component in the tree.
 */
namespace Keepfall.Game;

/// <summary>Finds the first component of a class on a unit, above it or below it.</summary>
public sealed class NFA_GetUnitComponent : NFInstantAction
{
    public enum CheckType { Self, Parent, Child }

    [NFReads<NFUnitInfo>(Needed = true)] public string? checkFromUnitName;
    [NFTypeName(Needed = true)] public string? targetType;
    [NFParam] public CheckType checkType;
    [NFWrites<object>(Needed = true)] public string outCheckComponent = "";

    protected override void Run(object? arg)
    {
        if (UnitAt(checkFromUnitName) is not { } target) return;
        var type = NFTypeNameAttribute.Find(targetType);
        // A search without a match still stores null over the earlier value; only a missing unit
        // leaves the key untouched.
        tree.SetObjP(outCheckComponent, checkType switch
        {
            CheckType.Self => target.Object.Find(type),
            CheckType.Parent => FindAbove(target.Object, type),
            CheckType.Child => target.Object.FindAllBelow<Component>().Find(type.IsInstanceOfType),
            _ => null,
        });
    }

    /// <summary>
    /// Tests the start object itself before its parents, so the nearest match wins, and ends with
    /// null above the topmost object.
    /// </summary>
    static Component? FindAbove(SceneObject? start, Type type) => start is null ? null : start.Find(type) ?? FindAbove(start.Parent, type);
}
