namespace Keepfall.Engine;

/// <summary>
/// Deep copies of objects, of templates' prototypes as of live ones. References inside the copied tree point into the copy, others
/// stay shared; what components keep for themselves while running starts fresh. Names stay exactly as they are.
/// </summary>
public static class Copying
{
    /// <summary>A copy as the last child of <paramref name="parent"/>, or as a root. When it returns, the copy's components are awake.</summary>
    public static SceneObject Copy(this SceneObject source, SceneObject? parent = null)
    {
        var copy = CopyTree(source, parent, active: false);
        CopyMembers(source);
        ForgetTwins(source);
        copy.Active = source.Active;
        return copy;
    }

    /// <summary>A copy of the component's whole object; gives the copy's component.</summary>
    public static T Copy<T>(this T source, SceneObject? parent = null) where T : Component
    {
        var at = source.Object.Components.IndexOf(source);
        return (T)source.Object.Copy(parent).Components[at];
    }

    /// <summary>While a tree is being copied: what takes the place of <paramref name="original"/> in the copy.</summary>
    internal static T? Twin<T>(T? original) where T : EngineObject => (T?)(original?.Twin ?? original);

    static SceneObject CopyTree(SceneObject source, SceneObject? parent, bool active)
    {
        var components = source.Components;
        var copy = new SceneObject(source.Name, source.Transform.CopyPlace(), parent, active, components.Length) { Tag = source.Tag, Layer = source.Layer };
        source.Twin = copy;
        source.Transform.Twin = copy.Transform;
        foreach (var component in components[1..]) component.Twin = copy.Add((Component)ClassCopier.Of(component.GetType()).Create());
        foreach (var child in source.Children) CopyTree(child, copy, child.Active);
        return copy;
    }

    static void CopyMembers(SceneObject source)
    {
        foreach (var component in source.Components[1..]) ClassCopier.Of(component.GetType()).CopyMembers(component, component.Twin!);
        foreach (var child in source.Children) CopyMembers(child);
    }

    static void ForgetTwins(SceneObject source)
    {
        source.Twin = null;
        foreach (var component in source.Components) component.Twin = null;
        foreach (var child in source.Children) ForgetTwins(child);
    }
}
