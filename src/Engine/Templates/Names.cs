namespace Keepfall.Engine;

/// <summary>The objects of a template by name. Several may have the same one: what counts is the nearest to whoever asks.</summary>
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
        return TryFind(name, type, from) ?? throw new TemplateException(
            objects.ContainsKey(Key(name)) ? $"{name} is there but has no {type.Name}" : $"there is no object {name}{Nearest.Hint(name, objects.Keys)}");
    }

    public EngineObject? TryFind(string name, Type type, SceneObject from)
    {
        if (!objects.TryGetValue(Key(name), out var same)) return null;
        EngineObject? nearest = null;
        var (deepest, twice) = (-1, false);
        foreach (var candidate in same)
        {
            if (!Member.SameName(candidate.Name, name) || As(candidate, type) is not { } found) continue;
            var depth = SharedDepth(candidate, from);
            if (depth < deepest) continue;
            twice = depth == deepest;
            (nearest, deepest) = (found, depth);
        }
        return twice ? throw new TemplateException($"several objects are named {name}, and none is nearer than the others") : nearest;
    }

    /// <summary>For a field that nobody set: the part of that name on the object or below it, the topmost first. What lies elsewhere belongs to others.</summary>
    public EngineObject? FindPart(string name, Type type, SceneObject of)
    {
        if (!objects.TryGetValue(Key(name), out var same)) return null;
        EngineObject? topmost = null;
        var (least, twice) = (int.MaxValue, false);
        foreach (var candidate in same)
        {
            if (!Member.SameName(candidate.Name, name) || !Contains(of, candidate) || As(candidate, type) is not { } found) continue;
            var depth = Depth(candidate);
            if (depth > least) continue;
            twice = depth == least;
            (topmost, least) = (found, depth);
        }
        return twice ? throw new TemplateException($"{of.Name} has several parts named {name}") : topmost;
    }

    static string Key(string name) => char.ToLowerInvariant(name[0]) + name[1..];

    static EngineObject? As(SceneObject? candidate, Type type) => type == typeof(SceneObject) ? candidate : candidate?.Find(type);

    /// <summary>How far down the tree lies the smallest branch that holds both.</summary>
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
