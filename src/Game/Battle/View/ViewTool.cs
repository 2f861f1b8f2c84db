namespace Keepfall.Game;

public static class ViewTool
{
    /// <summary>
    /// All components on the object and below it, skipping inactive children. Unlike a search of the active scene it works in wake hooks, which run
    /// before the children become active.
    /// </summary>
    public static List<T> FindAllSwitchedOn<T>(this SceneObject root) where T : Component
    {
        var found = root.FindAllBelow<T>(inactiveToo: true);
        found.RemoveAll(component =>
        {
            var at = component.Object;
            while (at != root && at.Active) at = at.Parent!;
            return at != root;
        });
        return found;
    }
}
