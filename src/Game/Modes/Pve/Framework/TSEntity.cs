namespace Keepfall.Game;

/// <summary>
/// A monster, or something else in a <see cref="TSWorld"/>: a scene object with data components. Changes to those count from the next tick on.
/// </summary>
public sealed class TSEntity : Component
{
    [RunTime] public readonly List<TSComponent> Components = [];
    [RunTime] public readonly List<TSComponent> AddComponents = [], RemoveComponents = [];

    List<TagComponent>? _tagComponents;

    /// <summary>Unique in its world.</summary>
    [RunTime] public int id { get; private set; }

    /// <summary>Its template's name without the skin.</summary>
    [RunTime] public string entityName { get; private set; } = "";

    /// <summary>The name of the template that it was made from.</summary>
    [RunTime] internal string template = "";

    public void Load(int id, string name)
    {
        this.id = id;
        entityName = name;
    }

    /// <summary>The component of that type; a new one if there is none yet.</summary>
    public T AddTsComponent<T>() where T : TSComponent, new()
    {
        if (GetTsComponent<T>(findAdd: true) is { } known) return known;
        var component = TSWorld.GetComponent<T>();
        component.Load(this);
        AddComponents.Add(component);
        return component;
    }

    /// <param name="findAdd">Includes a component that was added in this tick.</param>
    /// <param name="findBase">Includes those of derived types.</param>
    public T? GetTsComponent<T>(bool findAdd = false, bool findBase = false) where T : TSComponent =>
        Find<T>(Components, findBase) ?? (findAdd ? Find<T>(AddComponents, findBase) : null);

    public void RemoveTsComponent(TSComponent component)
    {
        if (Components.Remove(component) || AddComponents.Remove(component)) RemoveComponents.Add(component);
    }

    /// <summary>Applies the changes of this tick.</summary>
    public void LateUpdateComponent()
    {
        Recycle(RemoveComponents);
        Components.AddRange(AddComponents);
        AddComponents.Clear();
    }

    public void RecycleAllComponent()
    {
        Recycle(AddComponents);
        Recycle(Components);
        Recycle(RemoveComponents);
    }

    /// <summary>A marked point; the entity's own place if the template has none.</summary>
    public Transform GetTargetPosByType(PosType type, int index = 0)
    {
        _tagComponents ??= Object.FindAllBelow<TagComponent>(inactiveToo: true);
        foreach (var point in _tagComponents)
            if (point.type == type && point.index == index) return point.Transform;
        return Transform;
    }

    public override string ToString() => $"{entityName} {id}";

    static T? Find<T>(List<TSComponent> components, bool findBase) where T : TSComponent
    {
        foreach (var component in components)
            if (component is T found && (findBase || found.GetType() == typeof(T))) return found;
        return null;
    }

    static void Recycle(List<TSComponent> components)
    {
        foreach (var component in components) TSWorld.RecycleComponent(component);
        components.Clear();
    }
}
