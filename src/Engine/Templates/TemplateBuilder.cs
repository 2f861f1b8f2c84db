/*
 * Turns a tree of TemplateNode elements into a SceneObject with components, in two passes.
 * BuildObjects creates objects and components from the root down and queues each with its element;
 * SetFields then works through the queues, fills members from attributes and child elements, and
 * places the objects. Both run their steps inside Try, which turns a TemplateException into a
 * report. The queues and names belong to one build, so take a new builder for each tree.
 */
using System.Collections;

namespace Keepfall.Engine;

/// <summary>
/// Builds a template's prototype, inactive and outside the scene. Errors are reported with their element and don't stop the build; the content
/// builder shows them to designers, the game logs them.
/// </summary>
public sealed class TemplateBuilder
{
    const int DeepestTree = 100;
    static readonly SceneObject Store = SceneObject.OutsideScene("templates");

    readonly Action<TemplateNode, string> report;
    readonly List<(Component Component, TemplateNode Node)> components = [];
    readonly List<(SceneObject Object, TemplateNode Node)> objects = [];
    readonly Names names = new();

    public TemplateBuilder() : this(static (node, problem) => Log.Error($"{node}: {problem}")) { }

    public TemplateBuilder(Action<TemplateNode, string> report) => this.report = report;

    /// <summary>All components, records and the elements they were read from, for checks that look at the whole.</summary>
    public List<(object Built, SceneObject Owner, TemplateNode Node)> Built { get; } = [];

    /// <summary>Reads a record that refers to no objects. No scene is needed, so any thread can do it.</summary>
    public static T ReadRecord<T>(TemplateNode node) where T : class => (T)new TemplateBuilder().ReadElement(typeof(T), node, null!)!;

    /// <summary>Makes all objects with their components. Call <see cref="SetFields"/> next: fields refer to other objects, so those come first.</summary>
    public SceneObject BuildObjects(TemplateNode root)
    {
        SceneObject? built = null;
        Try(root, () => built = BuildObject(Expand(KitUse.Alone(root), 0), Store, 0));
        // When the root itself can't be built, the caller gets an empty object of that name
        // instead of null.
        return built ?? new SceneObject(root.Name, Store);
    }

    public void SetFields()
    {
        // Components declared inside fields are filled by ReadElement and never join this list, so
        // it doesn't change while the loop runs.
        foreach (var (component, node) in components) SetMembers(component, component.Object, node);
        // Placement comes last: a rectangle may take its size from its sprite or text.
        foreach (var (made, node) in objects) Try(node, () => ObjectPlace.Set(made, node));
    }

    SceneObject BuildObject(TemplateNode node, SceneObject parent, int depth)
    {
        // One rect attribute is enough for a whole branch: everything below a UiRect gets a UiRect
        // too, with or without the attribute.
        var onCanvas = node["rect"] is not null || parent.Transform is UiRect;
        var made = new SceneObject(node["name"] ?? node.Name, onCanvas ? new UiRect() : new Transform(), parent);
        names.Add(made);
        if (made.Transform is UiRect rect)
        {
            made.Layer = Layers.UI;
            RectText.Apply(rect, "fill");
        }
        objects.Add((made, node));
        // Components go first wherever they stand in the element, so the queue holds an object's
        // own before those of its descendants.
        foreach (var child in node.Children)
            if (child.IsClass) Try(child, () => AddComponent(made, child));
        foreach (var child in node.Children)
            if (!child.IsClass) Try(child, () => BuildObject(Expand(child, depth), made, depth + 1));
        return made;
    }

    void AddComponent(SceneObject owner, TemplateNode node)
    {
        var type = ClassNames.Find(node.Name, typeof(Component));
        // The object got its transform on creation, so such an element adds none and only queues
        // the existing one for its fields. The type must match exactly.
        if (type.IsAssignableTo(typeof(Transform)))
        {
            if (type != owner.Transform.GetType()) throw new TemplateException($"{owner.Name} has a {owner.Transform.GetType().Name}, not a {type.Name}");
            components.Add((owner.Transform, node));
            return;
        }
        components.Add((owner.Add((Component)Activator.CreateInstance(type)!), node));
    }

    void SetMembers(object target, SceneObject owner, TemplateNode node)
    {
        var type = target.GetType();
        var set = new HashSet<Member>();
        foreach (var (key, text) in node.Attributes)
            Try(node, () =>
            {
                var member = Member.Find(type, key);
                // Noted before the value is read: a member whose value fails is reported once, and
                // isn't filled by name below.
                set.Add(member);
                member.Set(target, ReadAttribute(target, member, text, owner));
            });
        foreach (var child in Gather(type, node))
            Try(child, () =>
            {
                var member = Member.Find(type, child.Name);
                set.Add(member);
                member.Set(target, ReadElement(member.Type, child, owner));
            });
        // References that the template doesn't mention and that are still null are looked up below
        // the owner by the member's own name. A miss is no error and leaves null.
        foreach (var member in Member.Of(type))
            if (Authored.Kind(member.Type) == AuthoredKind.Reference && !set.Contains(member) && member.Get(target) is null)
                Try(node, () =>
                {
                    if (names.FindBelow(member.Name, member.Type, owner) is { } named) member.Set(target, named);
                });
        // Records and components nested in this one were added during the loops above, so inner
        // entries come before outer ones.
        Built.Add((target, owner, node));
    }

    /// <summary>Shorthand: a class element without a field element around it is wrapped in one for the field that holds that class.</summary>
    static List<TemplateNode> Gather(Type type, TemplateNode node)
    {
        List<TemplateNode> elements = [];
        foreach (var child in node.Children)
        {
            // A child stays as it is when it is in lower case, when a member bears its name, or
            // when no field can hold its class.
            if (!child.IsClass || Member.TryFind(type, child.Name) is not null || Member.TryFindHolder(type, child.Name) is not { } holder)
            {
                elements.Add(child);
                continue;
            }
            // Several class elements for one field share a wrapper: two for the same list become
            // one field element with two children.
            var around = elements.Find(e => e.Name == holder.Name);
            if (around is null) elements.Add(around = new(holder.Name, child.File, child.Line));
            around.Children.Add(child);
        }
        return elements;
    }

    object? ReadAttribute(object target, Member member, string text, SceneObject owner)
    {
        try
        {
            return Authored.Kind(member.Type) == AuthoredKind.Callback
                ? CallbackText.Read(member.Type, text, (name, kind) => names.Find(name, kind, owner), target as Control)
                : ReadText(member.Type, text, owner);
        }
        catch (TemplateException e)
        {
            throw new TemplateException($"{e.Message} (field {member.Name})");
        }
    }

    object? ReadText(Type type, string text, SceneObject owner)
    {
        switch (Authored.Kind(type))
        {
            case AuthoredKind.Reference when text.StartsWith('@'): return AssetText.Read(type, text);
            case AuthoredKind.Reference: return names.Find(text, type, owner);
            case AuthoredKind.Asset: return AssetText.Read(type, text);
            case AuthoredKind.Callback: throw new TemplateException($"a {type.Name} is written as an attribute");
            case AuthoredKind.List:
                var item = Authored.ItemOf(type)!;
                // Strings are split at bars because they may hold blanks, other items at blanks,
                // which keeps the commas of a value: "1,2 3,4" gives "1,2" and "3,4". Empty parts
                // are dropped, so a blank text gives an empty list.
                var parts = text.Split(item == typeof(string) ? '|' : ' ', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
                return MakeList(type, parts, part => ReadText(item, part, owner));
            case AuthoredKind.Record: throw new TemplateException($"a {type.Name} is written as an element, not as an attribute");
            default: return ValueText.Read(type, text);
        }
    }

    object? ReadElement(Type type, TemplateNode node, SceneObject owner)
    {
        switch (Authored.Kind(type))
        {
            case AuthoredKind.Record:
                var record = Activator.CreateInstance(node.IsClass ? ClassNames.Find(node.Name, type) : type)!;
                SetMembers(record, owner, node);
                return record;
            case AuthoredKind.List:
                return MakeList(type, node.Children, child => ReadElement(Authored.ItemOf(type)!, child, owner));
            case AuthoredKind.Reference when node.IsClass:
                // A component declared inside a field is added to the same object.
                var component = owner.Add((Component)Activator.CreateInstance(ClassNames.Find(node.Name, type))!);
                // Filled at once, as the queue of components is already being worked through.
                SetMembers(component, owner, node);
                return component;
            case AuthoredKind.Reference when node.Children is [{ IsClass: true } only]:
                return ReadElement(type, only, owner);
            default:
                return node is { Attributes: [var (key, value)], Children: [] } && key == "value" ? ReadText(type, value, owner)
                    : throw new TemplateException($"a {type.Name} is written as <{node.Name} value=\"...\"/>");
        }
    }

    object MakeList<T>(Type type, IReadOnlyCollection<T> sources, Func<T, object?> read)
    {
        var item = Authored.ItemOf(type)!;
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(item))!;
        foreach (var source in sources)
        {
            // Elements fail one by one: of three, a bad second is reported and the list has two. A
            // bad part of an attribute's text fails the whole attribute, since its exception goes
            // on to the caller.
            if (source is TemplateNode node) Try(node, () => list.Add(read(source)));
            else list.Add(read(source));
        }
        if (!type.IsArray) return list;
        var array = Array.CreateInstance(item, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    /// <summary>
    /// Depth counts nested objects, from 0 at the root. Only use elements are checked: plain ones
    /// end with the file, while a kit template that contains itself would recurse until the stack
    /// overflows.
    /// </summary>
    static TemplateNode Expand(TemplateNode node, int depth) => node.Name switch
    {
        "object" => node,
        "use" when depth > DeepestTree => throw new TemplateException("the tree is too deep; does a kit template use itself?"),
        "use" => KitUse.Expand(node),
        _ => throw new TemplateException($"<{node.Name}> must be <object>, <use> or a component in PascalCase"),
    };

    /// <summary>
    /// Nested calls report at the innermost element. Exceptions of other types pass through and end
    /// the build.
    /// </summary>
    void Try(TemplateNode node, Action read)
    {
        try
        {
            read();
        }
        catch (TemplateException e)
        {
            report(node, e.Message);
        }
    }
}
