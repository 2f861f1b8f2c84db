namespace DOzazuDezuded;

/// <summary>
/// The types that stored data may name, by the names under which they are stored. Data can make nothing else: a name that isn't listed finds no type.
/// </summary>
public static class TypeRegistry
{
    public const string LibraryModule = "DOzazuDezuded, Version=1.0.0.0, Culture=neutral, PublicKeyToken=null";

    static readonly Dictionary<string, Type> types = [];
    static readonly Dictionary<Type, string> names = [];

    static TypeRegistry()
    {
        foreach (var basic in (Type[])[
            typeof(int), typeof(byte), typeof(float), typeof(short), typeof(uint), typeof(ushort), typeof(sbyte), typeof(long), typeof(ulong),
            typeof(double), typeof(bool), typeof(string), typeof(Type)]) Add(basic, null);
        foreach (var type in typeof(TypeRegistry).Assembly.GetExportedTypes()) Add(type, LibraryModule);
    }

    /// <param name="type">For generic types, their definition.</param>
    /// <param name="module">Stands behind the type's name, which needs none when no other type can have it.</param>
    public static void Add(Type type, string? module)
    {
        var name = Join(type.FullName!, module);
        types.Add(name, type);
        names.Add(type, name);
    }

    public static string NameOf(Type type)
    {
        if (type.IsSZArray) return Extend(NameOf(type.GetElementType()!), "[]");
        if (!type.IsConstructedGenericType)
            return names.GetValueOrDefault(type) ?? throw new InvalidOperationException($"stored data can't name {type}: it isn't in the type registry");
        return Extend(NameOf(type.GetGenericTypeDefinition()), $"[{string.Join(',', type.GetGenericArguments().Select(argument => $"[{NameOf(argument)}]"))}]");
    }

    /// <summary>A name without a module is looked for in this library first.</summary>
    public static Type? Find(string name)
    {
        var (full, module) = Split(name);
        return module is null ? Find(full, LibraryModule) ?? Find(full, null) : Find(full, module);
    }

    static Type? Find(string full, string? module)
    {
        if (full.EndsWith("[]", StringComparison.Ordinal)) return Find(full[..^2], module)?.MakeArrayType();
        if (full.IndexOf('[') is not (> 0 and var start)) return types.GetValueOrDefault(Join(full, module));
        if (Find(full[..start], module) is not { IsGenericTypeDefinition: true } definition || full[^1] != ']') return null;
        var arguments = SplitArguments(full[(start + 1)..^1]).Select(Find).ToArray();
        return arguments.Length == definition.GetGenericArguments().Length && Array.TrueForAll(arguments, argument => argument is not null)
            ? definition.MakeGenericType(arguments!)
            : null;
    }

    static string Join(string full, string? module) => module is null ? full : $"{full}, {module}";

    static string Extend(string name, string ending)
    {
        var (full, module) = Split(name);
        return Join(full + ending, module);
    }

    /// <summary>The module follows the first comma outside of brackets.</summary>
    static (string Full, string? Module) Split(string name)
    {
        var end = EndOf(name, 0);
        return end < name.Length ? (name[..end], name[(end + 1)..].TrimStart()) : (name, null);
    }

    /// <summary>Arguments stand in brackets of their own: [A],[B].</summary>
    static IEnumerable<string> SplitArguments(string list)
    {
        for (int start = 0, end; start < list.Length; start = end + 1)
        {
            end = EndOf(list, start);
            yield return end - start > 2 ? list[(start + 1)..(end - 1)] : "";
        }
    }

    static int EndOf(string text, int start)
    {
        var depth = 0;
        for (var i = start; i < text.Length; i++)
        {
            if (text[i] == '[') depth++;
            else if (text[i] == ']') depth--;
            else if (text[i] == ',' && depth == 0) return i;
        }
        return text.Length;
    }
}
