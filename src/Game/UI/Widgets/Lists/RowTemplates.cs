namespace Keepfall.Game;

/// <summary>Helpers that copy rows and tiles from a template.</summary>
static class RowTemplates
{
    /// <summary>Copies a template that is inactive on its screen, and activates the copy.</summary>
    public static T CopyShown<T>(this T template, SceneObject parent) where T : Component
    {
        var copy = template.Copy(parent);
        copy.Object.Active = true;
        return copy;
    }

    /// <summary>Makes the parent hold exactly <paramref name="count"/> copies of a template, which may be inactive. Existing children are reused.</summary>
    public static List<T> Fill<T>(this SceneObject parent, T template, int count) where T : Component
    {
        while (parent.ChildCount > count) parent.Child(parent.ChildCount - 1).DestroyNow();
        while (parent.ChildCount < count) template.CopyShown(parent);
        return [.. parent.Children.ToArray().Select(static child => child.Get<T>()!)];
    }

    /// <summary>Fills the parent with a tile for each record, and returns the pairs.</summary>
    public static IEnumerable<(T Tile, R Record)> Fill<T, R>(this SceneObject parent, T template, IReadOnlyCollection<R> records) where T : Component =>
        parent.Fill(template, records.Count).Zip(records);
}
