/*
 * Walks the object tree depth first, parents before children, and gathers at most one component
 * per requested class from each object.
 */
namespace Keepfall.Game;

/// <summary>A search for components of several classes below an object. It runs once, when the result is first used.</summary>
public sealed class SearchMore(SceneObject root)
{
    readonly List<Type> searchTypes = [];
    /// <summary>
    /// Null until the first search; after that, changing the root or adding classes no longer
    /// alters the result.
    /// </summary>
    List<Component>? datas;

    public SceneObject root { get; set; } = root;

    public void AddSearchType(Type type) => searchTypes.Add(type);

    public List<Component> ToList()
    {
        if (datas is null)
        {
            datas = [];
            Search(root, datas);
        }
        return datas;
    }

    /// <summary>
    /// Hands out the cached list itself, so a caller's changes to it stay; the array conversion
    /// copies.
    /// </summary>
    public static implicit operator List<Component>(SearchMore search) => search.ToList();

    public static implicit operator Component[](SearchMore search) => [.. search.ToList()];

    void Search(SceneObject at, List<Component> found)
    {
        foreach (var type in searchTypes)
            foreach (var component in at.Components)
            {
                if (!type.IsInstanceOfType(component)) continue;
                found.Add(component);
                // Only the first match per class counts, yet a component that fits two requested
                // classes is added twice.
                break;
            }
        foreach (var child in at.Children) Search(child, found);
    }
}
