using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Keepfall.Engine;

/// <summary>A node of the scene tree: a name, a transform, components, and children in drawing order.</summary>
public sealed class SceneObject : EngineObject
{
    static readonly List<SceneObject> NoChildren = [];

    /// <summary>Inline storage: most objects have only a transform and one visual.</summary>
    [InlineArray(Few)]
    struct FewComponents
    {
        Component first;
    }

    const int Few = 2;

    FewComponents few;
    Component[]? many;
    int componentCount;
    List<SceneObject> children = NoChildren;
    bool active, ending;

    /// <summary>Makes an empty active object; without a parent it is a root of the scene.</summary>
    public SceneObject(string name, SceneObject? parent = null) : this(name, new Transform(), parent) { }

    /// <summary>Makes an object with the given transform, a <see cref="UiRect"/> on a canvas. An inactive object wakes when first activated.</summary>
    public SceneObject(string name, Transform transform, SceneObject? parent = null, bool active = true, int componentRoom = Few)
    {
        Name = name;
        Transform = transform;
        if (componentRoom > Few) many = new Component[componentRoom];
        Attach(transform, null);
        Join(parent);
        Layer = parent?.Layer ?? 0;
        Active = active;
        parent?.TellChildrenChanged();
    }

    /// <summary>First step of a copy: inactive, same transform, no other components or children. The parent isn't notified yet.</summary>
    internal SceneObject(SceneObject source, SceneObject? parent)
    {
        Name = source.Name;
        Tag = source.Tag;
        Layer = source.Layer;
        Transform = source.Transform.CopyPlace();
        if (source.componentCount > Few) many = new Component[source.componentCount];
        Attach(Transform, source.Transform.Class);
        if (source.children.Count > 0) children = new(source.children.Count);
        Join(parent);
    }

    /// <summary>An inactive object that belongs to no scene; nothing below it ever wakes.</summary>
    internal static SceneObject OutsideScene(string name)
    {
        var made = new SceneObject(name, new Transform(), active: false);
        World.RootList.Remove(made);
        return made;
    }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>Scrolled out of view: drawing skips this object and its descendants.</summary>
    internal bool OutOfSight;

    /// <summary>Decides which cameras see the object: 0 to 31, see <see cref="Layers"/>. A new object starts on its parent's layer.</summary>
    public int Layer
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            VisualTree.Changed();
        }
    }

    public Transform Transform { get; }

    /// <summary>The transform as a <see cref="UiRect"/>; only for objects on a canvas.</summary>
    public UiRect Rect => (UiRect)Transform;

    public SceneObject? Parent { get; private set; }

    public ReadOnlySpan<SceneObject> Children => CollectionsMarshal.AsSpan(children);

    public int ChildCount => children.Count;

    public ReadOnlySpan<Component> Components => ComponentRoom[..componentCount];

    Span<Component> ComponentRoom => many is null ? few : many;

    /// <summary>The object's own switch. It is active in the scene when all its parents are switched on as well.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || Destroyed) return;
            active = value;
            if (value)
            {
                if (Parent is null || Parent.ActiveInScene) Activate();
                return;
            }
            Deactivate();
            foreach (var component in Components) component.Watcher?.SwitchedOff();
        }
    }

    public bool ActiveInScene { get; private set; }

    /// <summary>Names from the root down, for messages: "Canvas/HomeScreen/battleBtn".</summary>
    public string Path
    {
        get
        {
            var path = new StringBuilder(Name);
            for (var up = Parent; up is not null; up = up.Parent) path.Insert(0, '/').Insert(0, up.Name);
            return path.ToString();
        }
    }

    /// <summary>Index among the siblings. Setting it reorders them; the value is clamped.</summary>
    public int Index
    {
        get => (Parent?.children ?? World.RootList).IndexOf(this);
        set
        {
            var siblings = Parent?.children ?? World.RootList;
            var from = siblings.IndexOf(this);
            var to = Math.Clamp(value, 0, siblings.Count - 1);
            if (from == to) return;
            siblings.RemoveAt(from);
            siblings.Insert(to, this);
            VisualTree.Changed();
            Parent?.TellChildrenChanged();
        }
    }

    public void MoveFirst() => Index = 0;

    public void MoveLast() => Index = int.MaxValue;

    /// <summary>
    /// Makes the object the last child of another parent. It keeps its local transform, or with <paramref name="keepWorld"/> its world transform.
    /// An object that is being destroyed stays where it is.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorld = false)
    {
        if (Parent == parent || ending) return;
        for (var up = parent; up is not null; up = up.Parent)
            if (up == this) throw new InvalidOperationException($"{Path} can't become a child of its own child {parent!.Path}");

        var old = Parent;
        var world = keepWorld ? Transform.SavePlace() : default;
        (old?.children ?? World.RootList).Remove(this);
        Join(parent);
        OutOfSight = false;
        VisualTree.Changed();
        Transform.PlaceChanged();
        if (keepWorld) Transform.RestorePlace(world);

        var shouldBeActive = active && (parent is null || parent.ActiveInScene);
        if (shouldBeActive) Activate();
        else Deactivate();
        old.Live()?.TellChildrenChanged();
        parent?.TellChildrenChanged();
    }

    public SceneObject Child(int index) => children[index];

    /// <summary>The first direct child of that name, or one further down by a path like "frame/title"; also finds inactive ones.</summary>
    public SceneObject? Child(string path)
    {
        var found = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan(part);
            SceneObject? next = null;
            foreach (var child in found.Children)
            {
                if (!name.SequenceEqual(child.Name)) continue;
                next = child;
                break;
            }
            if (next is null) return null;
            found = next;
        }
        return found;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>Adds a component that was just made; when the object is active it wakes inside this call.</summary>
    public T Add<T>(T component) where T : Component
    {
        if (component is Transform) throw new ArgumentException($"{Path}: an object has exactly one transform, given to its constructor");
        Attach(component, null);
        if (ActiveInScene) component.ObjectActivated();
        return component;
    }

    internal void Attach(Component component, ComponentClass? known)
    {
        var room = ComponentRoom;
        if (componentCount == room.Length)
        {
            many = new Component[componentCount * 2];
            room.CopyTo(many);
            room = many;
        }
        room[componentCount++] = component;
        component.Attach(this, known);
    }

    /// <summary>The first component of a class, a base class or an interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in Components)
            if (component is T found) return found;
        return null;
    }

    /// <summary>As <see cref="Get{T}"/>, for a type known only at run time.</summary>
    public Component? Find(Type type)
    {
        foreach (var component in Components)
            if (type.IsInstanceOfType(component)) return component;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The nearest component of that type on this object or an ancestor.</summary>
    public T? FindAbove<T>() where T : class
    {
        for (var up = this; up is not null; up = up.Parent)
            if (up.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first component of that type on this object or a descendant, depth first.</summary>
    public T? FindBelow<T>(bool inactiveToo = false) where T : class
    {
        if (!inactiveToo && !ActiveInScene) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in Children)
            if (child.FindBelow<T>(inactiveToo) is { } found) return found;
        return null;
    }

    /// <summary>Appends all components of that type on this object and its descendants, depth first.</summary>
    public void CollectBelow<T>(List<T> into, bool inactiveToo = false) where T : class
    {
        if (!inactiveToo && !ActiveInScene) return;
        foreach (var component in Components)
            if (component is T found) into.Add(found);
        foreach (var child in Children) child.CollectBelow(into, inactiveToo);
    }

    public List<T> FindAllBelow<T>(bool inactiveToo = false) where T : class
    {
        List<T> found = [];
        CollectBelow(found, inactiveToo);
        return found;
    }

    /// <summary>Destroys the object with all below it at the end of the frame; until then it stays a child of its parent.</summary>
    public void Destroy() => World.DestroyLater(this, 0);

    public void Destroy(float delay) => World.DestroyLater(this, delay);

    public void DestroyNow()
    {
        if (Destroyed) return;
        var parent = Parent;
        EndAll();
        (parent?.children ?? World.RootList).Remove(this);
        parent.Live()?.TellChildrenChanged();
    }

    /// <summary>Lets a root object live on when another scene is loaded.</summary>
    public void SurviveScenes() => World.Keep(this);

    public override string ToString() => Path;

    internal void Remove(Component component)
    {
        var all = ComponentRoom[..componentCount];
        var at = all.IndexOf(component);
        if (at < 0) return;
        all[(at + 1)..].CopyTo(all[at..]);
        all[--componentCount] = null!;
    }

    void Join(SceneObject? parent)
    {
        Parent = parent;
        if (parent is null)
        {
            World.AddRoot(this);
            return;
        }
        if (ReferenceEquals(parent.children, NoChildren)) parent.children = [];
        parent.children.Add(this);
    }

    internal void TellChildrenChanged()
    {
        for (var i = 0; i < componentCount; i++) ComponentRoom[i].ChildrenChanged();
    }

    // Hooks may activate, add, move or destroy anything, this object included, so both loops recheck their condition at every step.
    void Activate()
    {
        if (ActiveInScene) return;
        ActiveInScene = true;
        for (var i = 0; i < componentCount && ActiveInScene; i++) ComponentRoom[i].ObjectActivated();
        for (var i = 0; i < children.Count && ActiveInScene; i++)
        {
            var child = children[i];
            if (child.active) child.Activate();
            if (HasLeft(child, i)) i = -1;
        }
    }

    void Deactivate()
    {
        if (!ActiveInScene) return;
        DeactivateComponents();
        for (var i = 0; i < children.Count && !ActiveInScene; i++)
        {
            var child = children[i];
            child.Deactivate();
            if (HasLeft(child, i)) i = -1;
        }
    }

    void DeactivateComponents()
    {
        ActiveInScene = false;
        for (var i = 0; i < componentCount && !ActiveInScene; i++) ComponentRoom[i].ObjectDeactivated();
    }

    /// <summary>A hook has taken the child out and the others have moved up: the loop has to start over.</summary>
    bool HasLeft(SceneObject child, int index) => index >= children.Count || children[index] != child;

    // Deactivates and destroys in one pass: a large tree doesn't stay in the CPU cache for two.
    void EndAll()
    {
        ending = true;
        if (ActiveInScene) DeactivateComponents();
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            if (child.Destroyed) continue;
            child.EndAll();
            if (HasLeft(child, i)) i = -1;
        }
        for (var i = componentCount - 1; i >= 0; i = Math.Min(i, componentCount) - 1) ComponentRoom[i].End();
        Destroyed = true;
        active = false;
    }
}
