namespace Keepfall.Game;

/// <summary>Paths of objects below a unit, as node parameters hold them: names separated by dots or slashes.</summary>
static class ObjectPath
{
    public static SceneObject? FindPath(SceneObject root, string path) =>
        Names(path).Aggregate((SceneObject?)root, static (parent, name) => parent?.Child(name));

    /// <summary>Creates the objects that are missing.</summary>
    public static SceneObject GetOrCreatePath(SceneObject root, string path) =>
        Names(path).Aggregate(root, static (parent, name) => parent.Child(name) ?? new(name, parent));

    static string[] Names(string path) => path.Split(['.', '/', '\\'], StringSplitOptions.RemoveEmptyEntries);
}
