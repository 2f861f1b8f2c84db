namespace Keepfall.Game;

static class RowTemplates
{
    /// <summary>A switched-on copy of a template that lies switched off on its screen.</summary>
    public static T CopyShown<T>(this T template, SceneObject parent) where T : Component
    {
        var copy = template.Copy(parent);
        copy.Object.Active = true;
        return copy;
    }
}
