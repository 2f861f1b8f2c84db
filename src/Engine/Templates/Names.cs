namespace Keepfall.Engine;

/// <summary>A template's objects by name. Of several with the same name, the one nearest to the referring object wins.</summary>
sealed class Names
{
    readonly Dictionary<string, List<SceneObject>> objects = [];

    public void Add(SceneObject made)
    {
        if (!objects.TryGetValue(Key(made.Name), out var same)) objects.Add(Key(made.Name), same = []);
        same.Add(made);
    }

    /// <summary>Reads <c>#name</c> or <c>#name/child</c>, the object or its component of that type.</summary>
    public EngineObject Find(string text, Type type, SceneObject from)
    {
        if (text is not ['#', _, ..]) throw new TemplateException($"'{text}' is no reference like #name");
        var slash = text.IndexOf('/');
        var name = slash < 0 ? text[1..] : text[1..slash];
        if (slash >= 0)
        {
            var top = (SceneObject)Find(text[..slash], typeof(SceneObject), from);
            return As(top.Child(text[(slash + 1)..]), type) ?? throw new TemplateException($"{name} has no {type.Name} {text[(slash + 1)..]}");
        }
        return Nearest(name, type, from) ?? throw new TemplateException(
            objects.ContainsKey(Key(name)) ? $"{name} is there but has no {type.Name}" : $"there is no object {name}{Engine.Nearest.Hint(name, objects.Keys)}");
    }

    /// <summary>Default binding of an unset field: the object named like the field, at or below the field's owner.</summary>
    public EngineObject? FindBelow(string name, Type type, SceneObject owner) => Nearest(name, type, owner, Depth(owner));

    /// <summary>The match in the smallest subtree that also contains <paramref name="from"/>; within it, the shallowest.</summary>
    EngineObject? Nearest(string name, Type type, SceneObject from, int leastShared = 0)
    {
        if (!objects.TryGetValue(Key(name), out var same)) return null;
        EngineObject? nearest = null;
        var (best, twice) = ((Shared: leastShared, Up: int.MinValue), false);
        foreach (var candidate in same)
        {
            if (!Member.SameName(candidate.Name, name) || As(candidate, type) is not { } found) continue;
            var at = (SharedDepth(candidate, from), -Depth(candidate));
            var order = at.CompareTo(best);
            if (order < 0) continue;
            twice = order == 0;
            (nearest, best) = (found, at);
        }
        return twice ? throw new TemplateException($"several objects are named {name}, and none is nearer than the others") : nearest;
    }

    static string Key(string name) => char.ToLowerInvariant(name[0]) + name[1..];

    static EngineObject? As(SceneObject? candidate, Type type) => type == typeof(SceneObject) ? candidate : candidate?.Find(type);

    /// <summary>Depth of the lowest common ancestor; -1 if there is none.</summary>
    static int SharedDepth(SceneObject a, SceneObject b)
    {
        for (SceneObject? up = a; up is not null; up = up.Parent)
            if (Contains(up, b)) return Depth(up);
        return -1;
    }

    static bool Contains(SceneObject branch, SceneObject? leaf)
    {
        while (leaf is not null && leaf != branch) leaf = leaf.Parent;
        return leaf is not null;
    }

    static int Depth(SceneObject o)
    {
        var depth = 0;
        for (var up = o.Parent; up is not null; up = up.Parent) depth++;
        return depth;
    }
}
