namespace Keepfall.Engine;

/// <summary>
/// Deep copies of prototypes and live objects. References within the copied tree point into the copy, others stay shared. Run-time state isn't
/// copied; names are unchanged.
/// </summary>
public static class Copying
{
    /// <summary>The components of the copy that is being made, each with its original.</summary>
    static readonly List<(Component Source, Component Copy)> Copied = [];

    /// <summary>A copy as the last child of <paramref name="parent"/>, or as a root. When it returns, the copy's components are awake.</summary>
    public static SceneObject Copy(this SceneObject source, SceneObject? parent = null)
    {
        // A property setter may start a nested copy, or throw.
        var first = Copied.Count;
        SceneObject copy;
        try
        {
            copy = CopyTree(source, parent);
            for (var i = first; i < Copied.Count; i++) CopyMembers(Copied[i].Source, Copied[i].Copy);
        }
        finally
        {
            Copied.RemoveRange(first, Copied.Count - first);
            ForgetTwins(source);
        }
        copy.Active = source.Active;
        parent?.TellChildrenChanged();
        return copy;
    }

    /// <summary>A copy of the component's whole object; gives the copy's component.</summary>
    public static T Copy<T>(this T source, SceneObject? parent = null) where T : Component
    {
        var at = source.Object.Components.IndexOf(source);
        return (T)source.Object.Copy(parent).Components[at];
    }

    /// <summary>Emits on another thread the code that copies an object and its descendants, so that the first copy stalls no frame.</summary>
    public static void Prepare(SceneObject source)
    {
        var classes = source.FindAllBelow<Component>(inactiveToo: true).Select(static component => component.Class).Where(static one => !one.HasCopier)
            .ToHashSet();
        if (classes.Count == 0) return;
        Task.Run(() =>
        {
            foreach (var one in classes) _ = one.Copier;
        });
    }

    /// <summary>During a copy: the copy of <paramref name="original"/>, or the original if it is outside the copied tree.</summary>
    internal static T? Twin<T>(T? original) where T : EngineObject => (T?)(original?.Twin ?? original);

    static SceneObject CopyTree(SceneObject source, SceneObject? parent)
    {
        var copy = new SceneObject(source, parent);
        source.Twin = copy;
        source.Transform.Twin = copy.Transform;
        foreach (var component in source.Components[1..])
        {
            var twin = (Component)component.Class.Copier.Create();
            copy.Attach(twin, component.Class);
            component.Twin = twin;
            Copied.Add((component, twin));
        }
        foreach (var child in source.Children) CopyTree(child, copy).Active = child.Active;
        return copy;
    }

    static void CopyMembers(Component from, Component to)
    {
        try
        {
            from.Class.Copier.CopyMembers(from, to);
        }
        catch (Exception e)
        {
            Log.Error(to, e);
        }
    }

    static void ForgetTwins(SceneObject source)
    {
        source.Twin = null;
        foreach (var component in source.Components) component.Twin = null;
        foreach (var child in source.Children) ForgetTwins(child);
    }
}
