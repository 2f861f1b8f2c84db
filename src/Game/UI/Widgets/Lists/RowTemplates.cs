namespace Keepfall.Game;

/// <summary>Rows and tiles that a screen copies from a template.</summary>
static class RowTemplates
{
    /// <summary>A switched-on copy of a template that lies switched off on its screen.</summary>
    public static T CopyShown<T>(this T template, SceneObject parent) where T : Component
    {
        var copy = template.Copy(parent);
        copy.Object.Active = true;
        return copy;
    }

    /// <summary>Leaves exactly so many copies of a template under a parent; those that are there are used again.</summary>
    public static List<T> Fill<T>(this SceneObject parent, T template, int count) where T : Component
    {
        while (parent.ChildCount > count) parent.Child(parent.ChildCount - 1).DestroyNow();
        while (parent.ChildCount < count) template.Object.Copy(parent);
        return [.. parent.Children.ToArray().Select(static child => child.Get<T>()!)];
    }

    /// <summary>Fills a list with a tile for each record, and gives them in pairs.</summary>
    public static IEnumerable<(T Tile, R Record)> Fill<T, R>(this SceneObject parent, T template, IReadOnlyCollection<R> records) where T : Component =>
        parent.Fill(template, records.Count).Zip(records);
}
